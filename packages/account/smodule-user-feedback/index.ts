import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

export const ECampaign = {
  SHORT_HOME_RETAILER: 'SHORT_HOME_RETAILER',
  RTE_SCROLL_DROP: 'RTE_SCROLL_DROP',
  RTE_LISTING_DROP: 'RTE_LISTING_DROP',
  PRODUCT_CARD_PIC_USED: 'PRODUCT_CARD_PIC_USED',
  ADD_PRODUCT_SHELF_GG: 'ADD_PRODUCT_SHELF_GG',
  SELECTED_RETAILER_FAVORITES_OPENED: 'SELECTED_RETAILER_FAVORITES_OPENED',
  UNSELECTED_RETAILER_FAVORITES_OPENED: 'UNSELECTED_RETAILER_FAVORITES_OPENED',
  OLVAPRIME: 'OLVAPRIME',
  LOYALTY_OLVAPRIME_CLOSED: 'LOYALTY_OLVAPRIME_CLOSED',
} as const;

/** From where the filters of goods were opened: each is asked about apart. */
export const uxFeedbackSourceForFilters = {Search: 'Search', Catalogue: 'Catalogue'} as const;
export type UxFeedbackSourceForFilters =
  (typeof uxFeedbackSourceForFilters)[keyof typeof uxFeedbackSourceForFilters];

type Campaign = {readonly id: (typeof ECampaign)[keyof typeof ECampaign] | UxFeedbackSourceForFilters};

// Awaits its feature: smodule-user-feedback itself. Until it runs nobody is asked anything.
export const makeStartFeedbackEffect = (_campaign: Campaign): Effects => none();

/** The same for models. Awaits its feature: smodule-user-feedback itself. */
export const userFeedbackService = {start: (_campaign: Campaign): void => {}};
export type UserFeedbackService = typeof userFeedbackService;
