/** The codes of the province, city and county, and the rest of the address as the user has typed it. */
export interface ContactAddressArguments {
  province?: string;
  city?: string;
  area?: string;
  street?: string;
}

export interface BindEmailArguments {
  currentEmail?: string;
  /** Whether `currentEmail` was typed before, but couldn't be saved. */
  isUnsaved?: boolean;
  /** The trade password, which the back-end requires to save a new e-mail address. */
  password: string;
  onSaved?: (email: string, password: string) => void;
}
