export type State = {
  readonly type: 'READY';
  readonly data: {
    readonly url: string;
    readonly title: string;
    /** Whether an address is known, so that there are stores to search in. */
    readonly withSearchButton: boolean;
  };
};

export const makeReadyState = (data: State['data']): State => ({type: 'READY', data});
