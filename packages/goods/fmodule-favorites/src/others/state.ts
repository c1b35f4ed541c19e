import type {Product} from '@lmco/smodule-products';
import type {OffersResponse} from './server';

export type Offer = {
  readonly retailer: OffersResponse['data'][number]['retailer'];
  readonly product: Product;
  /** Packs in the cart of that shop. */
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
        /** The one that stands for the product itself. */
        readonly primaryOffer: Offer;
        /** Of all shops, that one's among them. */
        readonly offers: readonly Offer[];
        /** The customer is on the way to one of the shops. */
        readonly isStoreSelection: boolean;
      };
    };
