export type State = {
  /** The customer is asked, then the bank is. */
  readonly type: 'Init' | 'Asked' | 'Accepted';
  readonly data: {
    readonly isPromoTermsAccepted: boolean;
    /** When the customer went to the bank. */
    readonly acceptedAt?: number;
  };
};
