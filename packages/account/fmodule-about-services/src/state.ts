/** Links to legal documents from the configuration. */
export type State = {
  readonly offerLink?: string | undefined;
  readonly privacyTermsLink?: string | undefined;
};
