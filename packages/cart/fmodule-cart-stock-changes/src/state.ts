import type {ChangedItem} from './items';

export type State = {
  /** While the state is `ACCEPTING`, the cart receives its new amounts. */
  readonly type: 'READY' | 'ACCEPTING';
  readonly data: {
    readonly items: readonly ChangedItem[];
    readonly isCartServiceEnabled: boolean;
    /** Without the cart service: the lines that are sent after the response to the current request. */
    readonly rest?: readonly ChangedItem[] | undefined;
    readonly hasRefusals?: boolean | undefined;
  };
};
