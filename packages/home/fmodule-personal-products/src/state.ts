import type {ShipAddress} from '@lmco/core-utils';
import type {CardRetailer} from '@lmco/smodule-product-card/views';
import type {Product, ProductBadgeSet} from '@lmco/smodule-products';

export type ShelfProduct = Product & {readonly productBadges?: ProductBadgeSet | null | undefined};

/** What is picked for the customer, as one shelf. */
export type Department = {
  readonly name: string;
  readonly subTitle: string;
  readonly products: readonly ShelfProduct[];
  /** How many there are in all, and where. */
  readonly productsCount: number;
  readonly deeplink?: string | undefined;
};

export type State = {
  /** Empty: nothing is picked for this customer here, or nobody can tell. */
  readonly type: 'LOADING' | 'LOADED' | 'EMPTY';
  readonly data: {
    readonly shipAddress: ShipAddress | null;
    /** Where the products are from. */
    readonly shownAddress?: ShipAddress | null | undefined;
    /** Tells the last request from those before it. */
    readonly request: number;
    readonly badgesId?: string | undefined;
    /** By the ids of their stores. */
    readonly retailers: Readonly<Record<number, CardRetailer | undefined>>;
    readonly isViewed: boolean;
    readonly listState: {
      readonly department?: Department | undefined;
      readonly isProductCardRedesign: boolean;
    };
  };
};
