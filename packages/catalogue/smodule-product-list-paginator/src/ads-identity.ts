import {publicAdditionalOrderApi} from '@lmco/smodule-additional-order';
import type {ListType} from './fetch-params';

/** Where advertised goods and banners of lists stand. */
export const adsPromoSearchPlacementId = 'search_promo';
export const adsPromoCatalogPlacementId = 'catalog_promo';

export const EAdsBannersPlacement = {CATALOG_LISTVIEW: 'catalog_listview'} as const;
export type EAdsBannersPlacement = (typeof EAdsBannersPlacement)[keyof typeof EAdsBannersPlacement];

/** Apps of the two platforms sell their places apart. */
export const getBannersPlacementId = (platform: string, placement: EAdsBannersPlacement): string =>
  `${platform}_${placement}`;

/** By what the catalogue's answer may carry advertised goods of a placement. */
export const getAdsIdentity = (
  fieldName: 'adsPromoIdentity' | 'adsBannerIdentity',
  placementId: string,
): Readonly<Record<string, string>> => ({[fieldName]: placementId});

/** The shelves of advertised goods that stand above lists. */
export const EPlacementAdsShelf = {
  CATALOG_LISTVIEW: 'CATALOG_LISTVIEW',
  ADDITIONAL_ORDER_CATALOG_LISTVIEW: 'ADDITIONAL_ORDER_CATALOG_LISTVIEW',
  SEARCH: 'SEARCH',
  ADDITIONAL_ORDER_SEARCH: 'ADDITIONAL_ORDER_SEARCH',
  MULTIRETAIL_SEARCH: 'MULTIRETAIL_SEARCH',
} as const;
export type EPlacementAdsShelf = (typeof EPlacementAdsShelf)[keyof typeof EPlacementAdsShelf];

/** Goods that are added to a placed order are advertised apart. */
export const getAdsShelfPlacementType = (type: ListType | undefined): EPlacementAdsShelf => {
  if (type === 'promoMultiretailer' || type === 'promoMultiretailer_retialer')
    return EPlacementAdsShelf.MULTIRETAIL_SEARCH;
  const place = type === 'search' ? 'SEARCH' : 'CATALOG_LISTVIEW';
  return publicAdditionalOrderApi.getFlagAdditionalOrderFlow() ? `ADDITIONAL_ORDER_${place}` : place;
};
