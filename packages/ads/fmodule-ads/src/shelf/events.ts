import type {Effects, Env} from '@lmco/core-runtime';
import {stringifyJSON} from '@lmco/core-runtime';
import {getAnalyticAdsSource} from '@lmco/smodule-ads-root';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {indexedProductAnalyticsMapper} from '@lmco/smodule-products';
import type {AdsFlags} from '../flags';
import type {ClickOutItem, Shelf, ShelfInfo, ShelfItem} from './content';
import type {AnimationMoment, HeaderPart} from './messages';

type ShelfEnv = Pick<Env<AdsFlags>, 'flags'>;

const track = (eventName: string, eventData: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

/**
 * Returns what the shelf belongs to on its screen: a category, an order or a store. In search results it
 * belongs to nothing.
 */
const getShelfContext = (
  {placement, categoryId, additionalOrderParams}: AdsFlags,
  storeId: AdsFlags['storeId'],
) => {
  if (typeof placement !== 'string') return {};
  if (placement.endsWith('CATALOG_LISTVIEW')) return {categoryId};
  if (placement === 'SHELF_SEARCH' || placement === 'SHELF_ADDITIONAL_ORDER_SEARCH') return {};
  return placement === 'SHELF_ORDER' ? {orderId: additionalOrderParams?.currentOrderNumber} : {storeId};
};

/** Returns the store of the shelf, which may differ from that of its screen. */
export const getShelfStoreId = ({storeId}: Pick<ShelfInfo, 'storeId'>, {flags}: ShelfEnv) =>
  storeId ?? flags.storeId;

/**
 * Placements on screens of one store. Their events name that store, even if the products are from another
 * one.
 */
const SINGLE_STORE_PLACEMENTS = /^SHELF_(CART|SUGGEST_GROCERY|SUGGEST_PHARMACY)$/;

export const getPlacementSourceIdentifier = (
  {flags}: ShelfEnv,
  storeId = flags.storeId,
): string | undefined => {
  const [id] = Object.values(
    getShelfContext(flags, SINGLE_STORE_PLACEMENTS.test(String(flags.placement)) ? flags.storeId : storeId),
  );
  return id === undefined ? undefined : String(id);
};

export const getShelfSourceIdentifier = (info: ShelfInfo, env: ShelfEnv) => ({
  impressionId: info.impId,
  assetId: info.id,
  ...getShelfContext(env.flags, getShelfStoreId(info, env)),
});

/** Analytics data of an advertised product, for events of the cart. */
export const getProductAnalytics = (
  {assetId, impressionId}: {readonly assetId: string; readonly impressionId: string},
  {placement, storeId, categoryId, additionalOrderParams}: AdsFlags,
) => ({
  sourceType: 'listing',
  source: getAnalyticAdsSource(placement),
  sourceIdentifier: stringifyJSON({
    asset_id: assetId,
    impression_id: impressionId,
    store_id: storeId,
    category_id: categoryId,
    order_id: additionalOrderParams?.currentOrderNumber,
  }),
});

const getShelfData = ({info}: Pick<Shelf, 'info'>, env: ShelfEnv) => ({
  assetId: info.id,
  impressionId: info.impId,
  source: getAnalyticAdsSource(env.flags.placement),
  sourceIdentifier: getPlacementSourceIdentifier(env, getShelfStoreId(info, env)),
});

const getShelfKind = ({info: {creativeType}}: Pick<Shelf, 'info'>) => ({
  isClickout: creativeType === 'CLICK_OUT_SHELF',
  isComplementary: creativeType === 'COMPLIMENTARY_SHELF',
  isAlreadyOrdered: creativeType === 'ORDERED_BEFORE_SHELF',
});

export const trackShelfViewed = (shelf: Shelf, env: ShelfEnv): Effects => {
  const {
    info: {banner, clickURL},
  } = shelf;
  const {isClickout, isAlreadyOrdered} = getShelfKind(shelf);
  const shelfData = getShelfData(shelf, env);
  return [
    track('Ads Shelf Viewed', {
      ...shelfData,
      productIds: shelf.type === 'products' ? shelf.items.map(({sku}) => sku) : [],
      storeId: String(getShelfStoreId(shelf.info, env) ?? ''),
      hasNextPageUrl: clickURL !== '',
      nextPageUrl: clickURL,
      ...getShelfKind(shelf),
    }),
    track('Ads Shelf Snipped Viewed', {...shelfData, isAlreadyOrdered}),
    banner
      ? track('Ads Shelf Banner Viewed', {
          ...shelfData,
          additionalAssetId: banner.id,
          isVideo: banner.isVideo,
          isClickout,
          isAlreadyOrdered,
        })
      : [],
  ];
};

const getClickData = (shelf: Shelf, env: ShelfEnv) => ({
  ...getShelfData(shelf, env),
  nextPageUrl: shelf.info.clickURL,
  ...getShelfKind(shelf),
});

export const trackHeaderPressed = (shelf: Shelf, part: HeaderPart, env: ShelfEnv): Effects => {
  const {banner} = shelf.info;
  const data = getClickData(shelf, env);
  if (part === 'Banner')
    return track('Ads Shelf Banner Clicked', {
      ...data,
      additionalAssetId: banner?.id,
      isVideo: banner?.isVideo,
    });
  const names = part === 'More' ? [''] : ['', ' Snipped', ` ${part}`];
  return names.map(name => track(`Ads Shelf${name} Clicked`, data));
};

export const trackAnimation = (moment: AnimationMoment | 'Clicked', shelf: Shelf, env: ShelfEnv): Effects =>
  track(`Ads Animation ${moment}`, getClickData(shelf, env));

const getCardData = ({info}: Pick<Shelf, 'info'>, env: ShelfEnv) => ({
  source: getAnalyticAdsSource(env.flags.placement),
  sourceIdentifier: stringifyJSON(getShelfSourceIdentifier(info, env)),
});

export const trackCardViewed = (shelf: Shelf, item: ShelfItem, index: number, env: ShelfEnv): Effects =>
  item.type === 'clickOut'
    ? track('Ads Shelf Clickout Card Viewed', {
        position: index + 1,
        impressionId: shelf.info.impId,
        assetId: item.id,
        ...getCardData(shelf, env),
      })
    : track('Product Rendered', {
        ...indexedProductAnalyticsMapper(item, index),
        storeId: getShelfStoreId(shelf.info, env) ?? item.storeId,
        ...getCardData(shelf, env),
      });

export const trackClickOutPressed = (
  shelf: Shelf,
  item: ClickOutItem,
  index: number,
  env: ShelfEnv,
): Effects =>
  track('Ads Shelf Clickout Card Clicked', {
    position: index + 1,
    impressionId: shelf.info.impId,
    assetId: item.id,
    nextPageUrl: item.clickURL,
    ...getCardData(shelf, env),
  });
