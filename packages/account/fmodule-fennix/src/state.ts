export type State = {
  /** First the customer is asked (`Asked`), and then the bank's page opens (`Accepted`). */
  readonly type: 'Init' | 'Asked' | 'Accepted';
  readonly data: {
    readonly isPromoTermsAccepted: boolean;
    /** Time when the bank's page was opened. */
    readonly acceptedAt?: number;
  };
};
