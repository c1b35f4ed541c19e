import type {FavoritesTab} from '@lmco/smodule-favorites';
import type {OtherRetailersState} from './others/state';
import type {TabsState} from './tabs';

export type State = {
  readonly currentTab: FavoritesTab;
  readonly tabs: TabsState;
  readonly otherRetailers: OtherRetailersState;
  readonly isAuthorized: boolean;
  readonly choosenStore: number | undefined;
  /** The shown tab loads again when the customer comes back to the screen. */
  readonly isRefreshTabOnFocus: boolean;
  readonly isAgeConfirmed: boolean;
  readonly isCartServiceEnabled: boolean;
  /** Those that analytics have heard of. */
  readonly renderedProducts: Readonly<Record<string, true>>;
};
