import type {ShipAddress} from '@lmco/core-utils';
import type {CardRetailer} from '@lmco/smodule-product-card/views';
import type {Product, ProductBadgeSet} from '@lmco/smodule-products';

export type ShelfProduct = Product & {readonly productBadges?: ProductBadgeSet | null | undefined};

/** Products picked for the customer, shown as one shelf. */
export type Department = {
  readonly name: string;
  readonly subTitle: string;
  readonly products: readonly ShelfProduct[];
  /** Number of products in the whole list, which `deeplink` opens. */
  readonly productsCount: number;
  readonly deeplink?: string | undefined;
};

export type State = {
  /** `EMPTY` if there are no products for this customer at this address, or if the request failed. */
  readonly type: 'LOADING' | 'LOADED' | 'EMPTY';
  readonly data: {
    readonly shipAddress: ShipAddress | null;
    /** The address that the visible products belong to. */
    readonly shownAddress?: ShipAddress | null | undefined;
    /** Number of the latest request. Responses to earlier requests are ignored. */
    readonly request: number;
    readonly hasFailed?: boolean | undefined;
    readonly badgesId?: string | undefined;
    /** By store ID. */
    readonly retailers: Readonly<Record<number, CardRetailer | undefined>>;
    readonly isViewed: boolean;
    readonly listState: {
      readonly department?: Department | undefined;
      readonly isProductCardRedesign: boolean;
    };
  };
};
