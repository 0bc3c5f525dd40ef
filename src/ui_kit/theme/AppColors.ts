export const AppColors = {
  pageBackground: "#F5F5F5",
  /** Titles and strong text. */
  textTitle: "#222222",
  textPrimary: "#333333",
  textBody: "#666666",
  textSecondary: "#999999",
  /** Placeholders of inputs, and other pale texts. */
  textHint: "#ADADAD",
  /** Borders, and lines between rows. */
  divider: "#EBEBEB",
  /** Main buttons, links and selected items. */
  brandRed: "#EF3C34",
  coral: "#F3726C",
  orangeRed: "#FD6140",
  orange: "#FF961E",
  paleOrange: "#FFF5E6",
  /** Hints and links, such as those on the pages for opening an account. */
  gold: "#D19F68",
  goldTint: "rgba(209, 159, 104, 0.294)",
  /** The background of boxes in which the user enters details. */
  goldGround: "rgba(209, 159, 104, 0.06)",
  /** Lines between rows and sections. */
  shadow: "rgba(0, 0, 0, 0.102)",
  white: "#FFFFFF",
  /** For rising prices and yields. */
  rise: "#EF3C34",
  /** For falling prices and yields. */
  fall: "#1DB270",
} as const;
