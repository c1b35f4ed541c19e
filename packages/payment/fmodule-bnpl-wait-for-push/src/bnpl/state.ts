export type State = {
  readonly type:
    | 'OPEN'
    | 'FAILED'
    /** The service is asked what the bank has decided. */
    | 'CHECKING'
    /** Whoever waits has heard it. */
    | 'ENDED';
  readonly checks: number;
  /** When it was asked first. */
  readonly checkedFrom?: number | undefined;
  /** The bank's page has ended, well or badly; nothing where the customer has turned back. */
  readonly isPageOver: boolean;
  /** The customer wants the bank's page once more. */
  readonly isReopening?: boolean | undefined;
  /** In place of the page that the checkout has named: that one may be of no use any more. */
  readonly link?: string | undefined;
};

export const initialState: State = {type: 'OPEN', checks: 0, isPageOver: false};
