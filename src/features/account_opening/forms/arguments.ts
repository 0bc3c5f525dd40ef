/** Codes of the areas, and the rest of the address. */
export interface ContactAddressArguments {
  province?: string;
  city?: string;
  area?: string;
  street?: string;
}

export interface BindEmailArguments {
  currentEmail?: string;
  /** The address was typed before, and couldn't be saved. */
  isUnsaved?: boolean;
  /** The trade password, which the back-end wants with a new address. */
  password: string;
  onSaved?: (email: string, password: string) => void;
}
