import type {ContentKey, ListedProduct} from '@lmco/smodule-product-card';
import type {StoreDeliveryInfo} from './list-product';
import type {RatedProductDTO} from './server';

/** A product as its card in the list shows it: every number and text of it, worked out when its page came. */
export type ProductEntity = ListedProduct & {
  readonly type: 'product' | 'preReplacement' | 'restaurant';
  readonly storeId: number;
  /** What its packs cost together; the price of one while there is none. */
  readonly total: number;
  readonly store?: StoreDeliveryInfo | undefined;
  readonly redesignType?: ContentKey | undefined;
};

/** What the law has an advertisement say of itself. */
export type AdsOrdInfo = {
  readonly ageRestriction?: string | undefined;
  readonly ordCreativeMarker?: string | undefined;
  readonly markerVariant?: string | undefined;
};

export type AdsBannerContent = {
  readonly id?: string | undefined;
  /** Describes its video. */
  readonly vastURL?: string | undefined;
  readonly image?: string | undefined;
  readonly isOnScreen?: boolean | undefined;
  readonly perfVideoData?: unknown;
  readonly ordInfo?: AdsOrdInfo | undefined;
};

/** An advertisement that the list runs between its products. */
export type AdsEntity = {
  readonly type: 'ads';
  readonly id?: string | undefined;
  readonly instanceId?: string | undefined;
  /** What the advertiser sent; nothing until it has. */
  readonly content?: AdsBannerContent | undefined;
};

/** Goods that go with the one that was just added, under its row. */
export type ComplementaryRecsEntity = {
  readonly type: 'complementaryRecs';
  readonly id: string;
  readonly instanceId: string;
  readonly height: number;
};

/** Goods that the customer can rate. */
export type FeedbackCarouselEntity = {
  readonly type: 'productFeedbackCarousel';
  readonly id?: undefined;
  readonly items: readonly RatedProductDTO[];
};

export type ProductListEntity = ProductEntity | AdsEntity | ComplementaryRecsEntity | FeedbackCarouselEntity;

const PRODUCT_LIKE: ReadonlySet<string> = new Set(['product', 'preReplacement', 'restaurant']);

export const isProductLike = <Entity extends {readonly type: string}>(
  entity: Entity,
): entity is Extract<Entity, {readonly type: ProductEntity['type']}> => PRODUCT_LIKE.has(entity.type);
