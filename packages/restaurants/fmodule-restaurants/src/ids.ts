import {multiModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './list/messages';
import type {PublicState, State} from './list/state';

export const RESTAURANTS_LIST = 'RESTAURANTS_LIST';
export const RESTAURANTS_LIST_FILTERING_MODAL = 'RESTAURANTS_LIST_FILTERING_MODAL';
export const SELECT_RESTAURANTS_CATEGORIES_MODAL = 'SELECT_RESTAURANTS_CATEGORIES_MODAL';

/** Parameters of a list of restaurants. */
export type RestaurantsListFlags = {
  readonly perPage?: number | undefined;
  /** Shows only the restaurants of one curated selection. */
  readonly selectionId?: string | undefined;
  /** The list is for a shelf, so it requests only the restaurants. */
  readonly isShelf?: boolean | undefined;
  /**
   * The screen already knows its restaurants, and only needs their offers. So it doesn't wait for this
   * request.
   */
  readonly isOffersOnly?: boolean | undefined;
  readonly shouldLoadBanners?: boolean | undefined;
  readonly sourceForAnalytics?: string | undefined;
  readonly skipInitialRestaurantSelectionStartedEvent?: boolean | undefined;
  /** Categories that are selected from the start. */
  readonly labelUuids?: readonly string[] | undefined;
};

/** A shelf requests only the restaurants. */
export const SHELF_FLAGS: RestaurantsListFlags = {
  shouldLoadBanners: false,
  sourceForAnalytics: 'main_page',
  isShelf: true,
  skipInitialRestaurantSelectionStartedEvent: true,
};

/** The modals show the filters of the list that opened them. */
type ListInstanceParams = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [RESTAURANTS_LIST]:
      | (RestaurantsListFlags & {
          readonly isFromAddressScreen?: boolean | undefined;
          readonly source?: string | undefined;
        })
      | NoParams;
    readonly [RESTAURANTS_LIST_FILTERING_MODAL]: ListInstanceParams;
    readonly [SELECT_RESTAURANTS_CATEGORIES_MODAL]: ListInstanceParams;
  }
}

export const restaurantsList = multiModule<Msg, PublicState, RestaurantsListFlags, State>(
  'fmodule-restaurants-list',
);
export const moduleDefinitionId = restaurantsList.moduleId;
