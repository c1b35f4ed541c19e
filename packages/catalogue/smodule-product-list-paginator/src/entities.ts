import type {ContentKey, ListedProduct} from '@lmco/smodule-product-card';
import type {StoreDeliveryInfo} from './list-product';
import type {RatedProductDTO} from './server';

/** A product as its card shows it. All its numbers and texts are calculated when the page loads. */
export type ProductEntity = ListedProduct & {
  readonly type: 'product' | 'preReplacement' | 'restaurant';
  readonly storeId: number;
  /** Total price of its packs in the cart, or the price of one pack if there are none. */
  readonly total: number;
  readonly store?: StoreDeliveryInfo | undefined;
  readonly redesignType?: ContentKey | undefined;
};

/** Information that an ad must show by law. */
export type AdsOrdInfo = {
  readonly ageRestriction?: string | undefined;
  readonly ordCreativeMarker?: string | undefined;
  readonly markerVariant?: string | undefined;
};

export type AdsBannerContent = {
  readonly id?: string | undefined;
  /** URL of the description of its video. */
  readonly vastURL?: string | undefined;
  readonly image?: string | undefined;
  readonly isOnScreen?: boolean | undefined;
  readonly perfVideoData?: unknown;
  readonly ordInfo?: AdsOrdInfo | undefined;
};

/** An ad that the list runs between its products. */
export type AdsEntity = {
  readonly type: 'ads';
  readonly id?: string | undefined;
  readonly instanceId?: string | undefined;
  /** Content from the advertiser. `undefined` until it has loaded. */
  readonly content?: AdsBannerContent | undefined;
};

/** Recommendations for the product that was added last, below its row. */
export type ComplementaryRecsEntity = {
  readonly type: 'complementaryRecs';
  readonly id: string;
  readonly instanceId: string;
  readonly height: number;
};

/** Products that the customer can rate. */
export type FeedbackCarouselEntity = {
  readonly type: 'productFeedbackCarousel';
  readonly id?: undefined;
  readonly items: readonly RatedProductDTO[];
};

export type ProductListEntity = ProductEntity | AdsEntity | ComplementaryRecsEntity | FeedbackCarouselEntity;

const PRODUCT_LIKE_TYPES: ReadonlySet<string> = new Set(['product', 'preReplacement', 'restaurant']);

export const isProductLike = <Entity extends {readonly type: string}>(
  entity: Entity,
): entity is Extract<Entity, {readonly type: ProductEntity['type']}> => PRODUCT_LIKE_TYPES.has(entity.type);
