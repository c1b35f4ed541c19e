/** Returns the id of a feedback campaign, as the server names it. */
export const createCampaignId = <const Name extends string>(name: Name): Name => name;

export const ECampaign = {
  SHORT_HOME_RETAILER: createCampaignId('SHORT_HOME_RETAILER'),
  RTE_SCROLL_DROP: createCampaignId('RTE_SCROLL_DROP'),
  RTE_LISTING_DROP: createCampaignId('RTE_LISTING_DROP'),
  PRODUCT_CARD_PIC_USED: createCampaignId('PRODUCT_CARD_PIC_USED'),
  ADD_PRODUCT_SHELF_GG: createCampaignId('ADD_PRODUCT_SHELF_GG'),
  ADS_HERO_BANNERS_GG: createCampaignId('ADS_HERO_BANNERS_GG'),
  SELECTED_RETAILER_FAVORITES_OPENED: createCampaignId('SELECTED_RETAILER_FAVORITES_OPENED'),
  UNSELECTED_RETAILER_FAVORITES_OPENED: createCampaignId('UNSELECTED_RETAILER_FAVORITES_OPENED'),
  OLVAPRIME: createCampaignId('OLVAPRIME'),
  LOYALTY_OLVAPRIME_CLOSED: createCampaignId('LOYALTY_OLVAPRIME_CLOSED'),
  PASSIVE: createCampaignId('PASSIVE'),
  POSTORDERING_OPEN_PROFILE: createCampaignId('POSTORDERING_OPEN_PROFILE'),
} as const;

/** Where the product filters were opened. Each place has its own campaign. */
export const uxFeedbackSourceForFilters = {Search: 'Search', Catalogue: 'Catalogue'} as const;
export type UxFeedbackSourceForFilters =
  (typeof uxFeedbackSourceForFilters)[keyof typeof uxFeedbackSourceForFilters];

export type CampaignId = (typeof ECampaign)[keyof typeof ECampaign] | UxFeedbackSourceForFilters;
export type Campaign = {readonly id: CampaignId};
