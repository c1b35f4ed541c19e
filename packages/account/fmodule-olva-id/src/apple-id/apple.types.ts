export type AppleCredential = {
  readonly user: string;
  readonly authorizationCode: string | null;
  readonly fullName: {readonly givenName: string | null; readonly familyName: string | null} | null;
};

export type AppleId = {
  readonly isAvailable: () => Promise<boolean>;
  /** Asks for the name and the e-mail too. */
  readonly login: () => Promise<AppleCredential>;
  /** "authorized" when the customer still lets the app in. */
  readonly getCredentialState: (user: string) => Promise<string>;
};
