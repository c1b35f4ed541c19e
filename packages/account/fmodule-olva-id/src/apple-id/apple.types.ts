export type AppleCredential = {
  readonly user: string;
  readonly authorizationCode: string | null;
  readonly fullName: {readonly givenName: string | null; readonly familyName: string | null} | null;
};

export type AppleId = {
  readonly isAvailable: () => Promise<boolean>;
  /** Also requests the name and the email address. */
  readonly login: () => Promise<AppleCredential>;
  /** Resolves with "authorized" if the customer still allows the app to use their Apple ID. */
  readonly getCredentialState: (user: string) => Promise<string>;
};
