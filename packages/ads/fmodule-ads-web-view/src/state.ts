export type State = {
  readonly type: 'READY';
  readonly data: {
    readonly url: string;
    readonly title: string;
    /** An address is known, so there are shops to search through. */
    readonly withSearchButton: boolean;
  };
};

export const makeReadyState = (data: State['data']): State => ({type: 'READY', data});
