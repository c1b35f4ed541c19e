import type {FavoritesTab} from '@lmco/smodule-favorites';
import type {OtherRetailersState} from './others/state';
import type {TabsState} from './tabs';

export type State = {
  readonly currentTab: FavoritesTab;
  readonly tabs: TabsState;
  readonly otherRetailers: OtherRetailersState;
  readonly isAuthorized: boolean;
  readonly choosenStore: number | undefined;
  /** Whether the visible tab reloads when the customer comes back to the screen. */
  readonly isRefreshTabOnFocus: boolean;
  readonly isAgeConfirmed: boolean;
  readonly isCartServiceEnabled: boolean;
  /** Products that were already reported to analytics as seen. */
  readonly renderedProducts: Readonly<Record<string, true>>;
};
