import type {SortOption} from '@lmco/smodule-product-facets';

export const ESortState = {APPLY: 'apply', INIT: 'init'} as const;
export type ESortState = (typeof ESortState)[keyof typeof ESortState];

export type State = {
  /** "apply" means that the customer has chosen and the bottom sheet is closing. */
  readonly type: ESortState;
  readonly data: {
    readonly sort: readonly SortOption[];
    readonly sortValue: string;
    readonly storeId?: number | undefined;
  };
};
