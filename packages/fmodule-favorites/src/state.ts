import type {FavoritesTab} from '@lmco/smodule-favorites';
import type {TabsState} from './tabs';

/** The other stores that sell a product. */
export type OtherRetailersState =
  {readonly type: 'Initial'} | {readonly type: 'Loading'; readonly data: {readonly productSku: string}};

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
  readonly renderedProducts: Readonly<Record<string, unknown>>;
};
