import {multiModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './list/messages';
import type {PublicState, State} from './list/state';

export const RESTAURANTS_LIST = 'RESTAURANTS_LIST';
export const RESTAURANTS_LIST_FILTERING_MODAL = 'RESTAURANTS_LIST_FILTERING_MODAL';
export const SELECT_RESTAURANTS_CATEGORIES_MODAL = 'SELECT_RESTAURANTS_CATEGORIES_MODAL';

/** With what a list of restaurants is opened. */
export type RestaurantsListFlags = {
  readonly perPage?: number | undefined;
  /** Narrows the list to one curated selection. */
  readonly selectionId?: string | undefined;
  /** It feeds a shelf: nothing but its restaurants is asked for. */
  readonly isShelf?: boolean | undefined;
  /** The host knows its restaurants already, and asks beside its own page what speaks for them. */
  readonly isOffersOnly?: boolean | undefined;
  readonly shouldLoadBanners?: boolean | undefined;
  readonly sourceForAnalytics?: string | undefined;
  readonly skipInitialRestaurantSelectionStartedEvent?: boolean | undefined;
  /** Categories that are chosen from the start. */
  readonly labelUuids?: readonly string[] | undefined;
};

/** A shelf asks for restaurants and for nothing else. */
export const SHELF_FLAGS: RestaurantsListFlags = {
  shouldLoadBanners: false,
  sourceForAnalytics: 'main_page',
  isShelf: true,
  skipInitialRestaurantSelectionStartedEvent: true,
};

/** The sheets show the filters of the list that opened them. */
type OfList = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [RESTAURANTS_LIST]:
      | (RestaurantsListFlags & {
          readonly isFromAddressScreen?: boolean | undefined;
          readonly source?: string | undefined;
        })
      | NoParams;
    readonly [RESTAURANTS_LIST_FILTERING_MODAL]: OfList;
    readonly [SELECT_RESTAURANTS_CATEGORIES_MODAL]: OfList;
  }
}

export const restaurantsList = multiModule<Msg, PublicState, RestaurantsListFlags, State>(
  'fmodule-restaurants-list',
);
export const moduleDefinitionId = restaurantsList.moduleId;
