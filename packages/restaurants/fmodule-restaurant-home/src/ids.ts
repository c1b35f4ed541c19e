import {multiModule} from '@lmco/core-runtime';
import type {Restaurant} from '@lmco/utils-restaurants';
import type {Msg} from './menu/messages';
import type {State} from './menu/state';

export const RESTAURANT_HOME_SCREEN = 'RESTAURANT_HOME_SCREEN';
/** The dishes of one main category, where the menu has two levels. */
export const RESTAURANT_HOME_SECOND_LEVEL_SCREEN = 'RESTAURANT_HOME_SECOND_LEVEL_SCREEN';
export const RESTAURANT_SELECT_CATEGORY_MODAL = 'RESTAURANT_SELECT_CATEGORY_MODAL';
export const RESTAURANT_LEGAL_INFO_MODAL = 'RESTAURANT_LEGAL_INFO_MODAL';
export const RESTAURANT_PROMO_BANNER_INFO_MODAL = 'RESTAURANT_PROMO_BANNER_INFO_MODAL';

/** The depth of a menu with main categories in front of its dishes. */
export const TWO_LEVELS_CATALOGUE = 2;

/** What the opener knows: the page shows it at once. Without a record the id will do, as in the browser's address. */
export type RestaurantFlags = {
  readonly restaurant?: Restaurant | undefined;
  readonly storeId?: string | number | undefined;
  /** Another kitchen of the restaurant has taken its place since: a reload opens that one. */
  readonly shownStoreId?: number | undefined;
  /** Where the customer comes from, for analytics. */
  readonly source?: string | undefined;
  readonly isFlatCatalogue?: boolean;
  readonly initialIsDeepLink?: boolean;
  /** The main category and the section to begin with. */
  readonly initialMainCategoryId?: string | number | null;
  readonly initialCategoryId?: string | number | null;
  /** The dish to open, or to scroll to, once the menu is there. */
  readonly initialSelectedProductId?: string | number | null;
  readonly initialScrollToProductId?: string | number | null;
};

type OfInstance = {readonly instanceID: string; readonly screenTestID?: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    /** Either a page that runs, or what a new one begins with. */
    readonly [RESTAURANT_HOME_SCREEN]: RestaurantFlags & Partial<OfInstance>;
    readonly [RESTAURANT_HOME_SECOND_LEVEL_SCREEN]: OfInstance;
    readonly [RESTAURANT_SELECT_CATEGORY_MODAL]: OfInstance;
    readonly [RESTAURANT_LEGAL_INFO_MODAL]: OfInstance;
    readonly [RESTAURANT_PROMO_BANNER_INFO_MODAL]: {
      readonly title: string;
      readonly text?: string | undefined;
    };
  }
}

export const restaurantHome = multiModule<Msg, State, RestaurantFlags>('fmodule-restaurant-home');
export const moduleDefinitionId = restaurantHome.moduleId;
