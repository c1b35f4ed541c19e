import {convertCommon, convertOfferDataToProduct, getOfferAdsData} from '../convert';
import type {AdsItem, AdsProduct} from '../items';
import type {ShelfCreative} from './server';

/** A card with a link instead of a product. */
export type ClickOutItem = AdsItem & {readonly type: 'clickOut'; readonly text: string};

/** The header of the shelf, and the target of a press on it. */
export type ShelfInfo = AdsItem & {
  readonly title: string;
  readonly text: string;
  readonly creativeType: string;
  /** Background of its image. */
  readonly color: string;
  readonly storeId?: number | string | undefined;
  readonly banner?:
    | {readonly id: string; readonly image: {readonly uri: string}; readonly isVideo: boolean}
    | undefined;
  readonly animationURL?: string | undefined;
  /** Gradient of the background, from top to bottom. */
  readonly ground?: readonly [string, string] | undefined;
};

type ShelfCards =
  | {readonly type: 'products'; readonly items: readonly AdsProduct[]}
  | {readonly type: 'clickOuts'; readonly items: readonly ClickOutItem[]};
export type Shelf = ShelfCards & {readonly info: ShelfInfo};
export type ShelfItem = Shelf['items'][number];

const toShelfInfo = (creative: ShelfCreative): ShelfInfo => {
  const {shelfBanner, complimentaryShelfData: colors} = creative;
  return {
    ...convertCommon(creative),
    title: creative.shelfTitle,
    text: creative.shelfText,
    creativeType: creative.creativeFormat,
    color: creative.backgroundColor,
    storeId: creative.storeId ?? undefined,
    banner: shelfBanner?.sourceImageURL
      ? {
          id: shelfBanner.id,
          image: {uri: shelfBanner.sourceImageURL},
          isVideo: Boolean(shelfBanner.vastURL),
        }
      : undefined,
    animationURL: creative.lottieAnimationURL || undefined,
    ground: colors ? [colors.topBgColor, colors.bottomBgColor] : undefined,
  };
};

/** Removes duplicates, because the same product may be advertised twice. */
const toProducts = (creatives: readonly ShelfCreative[]): readonly AdsProduct[] => {
  const products = new Map<string, AdsProduct>();
  for (const creative of creatives) {
    const adsData = getOfferAdsData(creative, products.size);
    const product = creative.offerData && convertOfferDataToProduct(creative.offerData, adsData);
    if (product && !products.has(product.id)) products.set(product.id, product);
  }
  return [...products.values()];
};

/**
 * Returns `undefined` for a shelf without a title or without a card. Creatives without a valid product or
 * link are skipped.
 */
export const makeShelf = (creatives: readonly ShelfCreative[]): Shelf | undefined => {
  const titledCreative = creatives.find(({shelfTitle}) => shelfTitle.trim() !== '');
  if (!titledCreative) return undefined;
  const info = toShelfInfo(titledCreative);
  const products = toProducts(creatives);
  if (products.length > 0) return {type: 'products', info, items: products};
  const items = creatives
    .filter(({clickOutData, clickURL}) => clickOutData && clickURL)
    .map(creative => ({...convertCommon(creative), type: 'clickOut' as const, text: creative.bodyText}));
  return items.length > 0 ? {type: 'clickOuts', info, items} : undefined;
};
