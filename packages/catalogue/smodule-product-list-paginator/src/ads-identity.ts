import {publicAdditionalOrderApi} from '@lmco/smodule-additional-order';
import type {ListType} from './fetch-params';

/** Placements of advertised products and banners in lists. */
export const adsPromoSearchPlacementId = 'search_promo';
export const adsPromoCatalogPlacementId = 'catalog_promo';

export const EAdsBannersPlacement = {CATALOG_LISTVIEW: 'catalog_listview'} as const;
export type EAdsBannersPlacement = (typeof EAdsBannersPlacement)[keyof typeof EAdsBannersPlacement];

/** Each platform has its own placements. */
export const getBannersPlacementId = (platform: string, placement: EAdsBannersPlacement): string =>
  `${platform}_${placement}`;

/** Returns the request parameter that allows ads of a placement in the catalogue's response. */
export const getAdsIdentity = (
  fieldName: 'adsPromoIdentity' | 'adsBannerIdentity',
  placementId: string,
): Readonly<Record<string, string>> => ({[fieldName]: placementId});

/** Placements of the shelves with advertised products. */
export const EPlacementAdsShelf = {
  CATALOG_LISTVIEW: 'CATALOG_LISTVIEW',
  ADDITIONAL_ORDER_CATALOG_LISTVIEW: 'ADDITIONAL_ORDER_CATALOG_LISTVIEW',
  SEARCH: 'SEARCH',
  ADDITIONAL_ORDER_SEARCH: 'ADDITIONAL_ORDER_SEARCH',
  MULTIRETAIL_SEARCH: 'MULTIRETAIL_SEARCH',
} as const;
export type EPlacementAdsShelf = (typeof EPlacementAdsShelf)[keyof typeof EPlacementAdsShelf];

/** Returns the placement for a kind of list. Lists that add products to a placed order have their own. */
export const getAdsShelfPlacementType = (type: ListType | undefined): EPlacementAdsShelf => {
  if (type === 'promoMultiretailer' || type === 'promoMultiretailer_retialer')
    return EPlacementAdsShelf.MULTIRETAIL_SEARCH;
  const place = type === 'search' ? 'SEARCH' : 'CATALOG_LISTVIEW';
  return publicAdditionalOrderApi.getFlagAdditionalOrderFlow() ? `ADDITIONAL_ORDER_${place}` : place;
};
