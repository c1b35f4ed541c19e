import type {ChangedItem} from './items';

export type State = {
  /** While it is accepting, the cart gets its new amounts. */
  readonly type: 'READY' | 'ACCEPTING';
  readonly data: {
    readonly items: readonly ChangedItem[];
    readonly isCartServiceEnabled: boolean;
    /** For the older cart: what goes out after the answer that it waits for. */
    readonly rest?: readonly ChangedItem[] | undefined;
    readonly hasRefusals?: boolean | undefined;
  };
};
