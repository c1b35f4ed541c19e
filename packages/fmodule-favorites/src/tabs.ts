import type {Env, Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import type {FavoritesTab} from '@lmco/smodule-favorites';
import type {TabsMsg} from './messages';

export type TabState = {readonly type: 'Initial'};

export type TabsState = {
  readonly likedTabState: TabState;
  readonly purchasedTabState: TabState;
  readonly wishListState: TabState;
};

// Awaits its feature: fmodule-favorites itself. Until then its three lists stay as they begin and ask for nothing.
const initial: TabState = {type: 'Initial'};

export const initTabsState = (
  _tab: FavoritesTab,
  _env: Env,
  _isCartServiceEnabled: boolean,
): Update<TabsState> => next({likedTabState: initial, purchasedTabState: initial, wishListState: initial});

export const tabsUpdate = (
  _msg: TabsMsg,
  tabs: TabsState,
  _env: Env,
  _isCartServiceEnabled: boolean,
): Update<TabsState> => next(tabs);
