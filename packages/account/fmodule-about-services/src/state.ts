/** Documents that the configuration may name. */
export type State = {
  readonly offerLink?: string | undefined;
  readonly privacyTermsLink?: string | undefined;
};
