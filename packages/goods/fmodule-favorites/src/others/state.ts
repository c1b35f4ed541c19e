import type {Product} from '@lmco/smodule-products';
import type {OffersResponse} from './server';

export type Offer = {
  readonly retailer: OffersResponse['data'][number]['retailer'];
  readonly product: Product;
  /** Number of packs in the cart of that store. */
  readonly count: number;
};

/** The other stores that sell a product. */
export type OtherRetailersState =
  | {readonly type: 'Initial'}
  | {readonly type: 'Loading' | 'Failure'; readonly data: {readonly productSku: string}}
  | {
      readonly type: 'Ready';
      readonly data: {
        readonly productSku: string;
        /** The offer that represents the product at the top of the screen. */
        readonly primaryOffer: Offer;
        /** Offers of all stores, including the primary offer. */
        readonly offers: readonly Offer[];
        /** Whether a store is being selected after a press. */
        readonly isStoreSelection: boolean;
      };
    };
