import {multiModule} from '@lmco/core-runtime';
import type {FavoritesAvailableRetailer, FavoritesTab} from '@lmco/smodule-favorites';
import {definitionId} from '@lmco/smodule-favorites';
import type {Msg} from './messages';
import type {State} from './state';

export const FAVORITES_SCREENS = {
  FAVORITES_SCREEN: 'FAVORITES_SCREEN',
  FILTERS_SCREEN: 'FAVORITES_FILTERS_SCREEN',
  OTHERS_SCREEN: 'FAVORITES_OTHERS_SCREEN',
} as const;

/** Storage key of the chosen tab and the applied retailer filters of each tab. */
export const TAB_AND_FILTERS_KEY = 'favorites/choice';

/** Missing if the screen was opened by its tab. Then the lists are filtered by the chosen store. */
export type Flags = {
  /** May come from a link. */
  readonly tab?: FavoritesTab | (string & {});
  /** The retailer that the list is filtered by at first. */
  readonly retailer?: Omit<FavoritesAvailableRetailer, 'vertical'> &
    Partial<Pick<FavoritesAvailableRetailer, 'vertical'>>;
};
/** These screens show the module instance of the favourites screen that opened them. */
type InstanceParams = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly FavoriteScreen: Flags & {readonly source?: string};
    readonly [FAVORITES_SCREENS.FILTERS_SCREEN]: InstanceParams;
    readonly [FAVORITES_SCREENS.OTHERS_SCREEN]: InstanceParams;
  }
}

export const favoritesScreen = multiModule<Msg, State, Flags | undefined>(definitionId);
