import {IS_IOS} from '@lmco/core-device';

type BannersPlacement =
  | 'HERO_BANNER'
  | 'BANNERS_MAIN'
  | 'BANNERS_YOUR_PROMOCODES'
  | 'BANNERS_CATALOG_SUBLEVEL1'
  | 'BANNERS_CATALOG_SUBLEVEL2'
  | 'BANNERS_RETAILER_MAIN'
  | 'BANNERS_ORDER'
  | 'BANNERS_BRAND_PAGE'
  | 'BANNERS_RESTAURANT_MAIN'
  | 'BANNERS_RESTAURANTS_LIST'
  | 'BANNERS_THANK_YOU'
  | 'MULTIRETAIL_SEARCH'
  | 'MULTIRETAIL_SEARCH_NEW'
  | 'ONBOARDING_STORIES';

/** A place for ads. The names of shelves and bottom sheets depend on what they show. */
export type PlacementName = BannersPlacement | `SHELF_${string}` | `BOTTOM_SHEET_${string}`;
export type Placement = PlacementName | {readonly placementId: string};

const RESTAURANT_PLACEMENTS: readonly string[] = [
  'BANNERS_RESTAURANT_MAIN',
  'BANNERS_RESTAURANTS_LIST',
  'BOTTOM_SHEET_RESTAURANTS_LIST',
];

const PLATFORM = IS_IOS ? 'ios' : 'android';

/** The ads server has its own id for each placement on each platform: "banners-main.android". */
export const getPlacementId = (placement: Placement): string =>
  typeof placement === 'string'
    ? `${placement.toLowerCase().replaceAll('_', '-')}.${PLATFORM}`
    : placement.placementId;

export const getSiteId = (placement: Placement): string =>
  typeof placement === 'string' && RESTAURANT_PLACEMENTS.includes(placement)
    ? `restaurants.${PLATFORM}`
    : `torven.${PLATFORM}`;
