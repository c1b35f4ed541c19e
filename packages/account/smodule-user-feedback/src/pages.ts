import {EScreens, storeScreenName} from '@lmco/smodule-navigation';
import type {CampaignId} from './campaigns';

const {
  HOME_SCREEN,
  PROFILE_SCREEN,
  PRODUCT_SCREEN,
  PRODUCTS_SCREEN,
  FAVORITE_SCREEN,
  SEARCH_SCREEN,
  TAXON_SCREEN,
} = EScreens;

/**
 * Screens on which the question of each campaign can appear. On other screens, the customer is doing
 * something else.
 */
export const SCREENS_BY_CAMPAIGN: Readonly<Record<CampaignId, readonly string[]>> = {
  SHORT_HOME_RETAILER: [HOME_SCREEN],
  RTE_SCROLL_DROP: [storeScreenName],
  RTE_LISTING_DROP: [storeScreenName],
  PRODUCT_CARD_PIC_USED: [PRODUCT_SCREEN],
  ADD_PRODUCT_SHELF_GG: [storeScreenName, HOME_SCREEN],
  ADS_HERO_BANNERS_GG: [storeScreenName],
  SELECTED_RETAILER_FAVORITES_OPENED: [FAVORITE_SCREEN],
  UNSELECTED_RETAILER_FAVORITES_OPENED: [FAVORITE_SCREEN],
  OLVAPRIME: [storeScreenName, PROFILE_SCREEN],
  LOYALTY_OLVAPRIME_CLOSED: [storeScreenName, PROFILE_SCREEN],
  PASSIVE: [storeScreenName],
  POSTORDERING_OPEN_PROFILE: [PROFILE_SCREEN],
  Search: [SEARCH_SCREEN, PRODUCTS_SCREEN],
  Catalogue: [PRODUCTS_SCREEN, TAXON_SCREEN],
};
