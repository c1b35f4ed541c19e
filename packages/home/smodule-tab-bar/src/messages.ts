import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {NavigationState} from '@lmco/smodule-navigation';
import type {TabName} from './tabs';

type TabClick = {
  /** Title of the pressed tab. */
  readonly clickedTab: string;
  readonly tabType: TabName;
  readonly shouldResetFavoritesTab?: boolean;
  /** Navigation state of the tabs at the time of the press. */
  readonly tabState?: NavigationState;
};

export const msgs = m.messages({
  SET_CURRENT_SCREEN: m.payload<string>(),
  SET_INITIAL_CURRENT_TAB: m.payload<string>(),
  TAB_BAR_ITEM_CLICK: m.payload<{readonly clickedTab: string}>(),
  HOME_TAB_ITEM_CLICKED: m.payload<TabClick>(),
  HOME_TAB_ITEM_LONG_PRESS: m.payload<TabClick>(),
  HOME_TAB_HEIGHT_CHANGED: m.payload<number>(),
  TABBAR_FOCUS_CHANGED: m.payload<boolean>(),
  UPDATE_CHOSEN_STORE: m.payload('void'),
  PROFILE_CHANGED: m.payload('void'),
});

export type Msg = MessageOf<typeof msgs>;

export const {
  SET_CURRENT_SCREEN: makeSetCurrentScreen,
  SET_INITIAL_CURRENT_TAB: makeSetInitialCurrentTab,
  TAB_BAR_ITEM_CLICK: makeTabBarItemClickMsg,
  HOME_TAB_ITEM_CLICKED: makeHomeTabItemClickedMsg,
  HOME_TAB_ITEM_LONG_PRESS: makeHomeTabItemLongPressMsg,
  HOME_TAB_HEIGHT_CHANGED: makeHomeTabHeightChangedMsg,
  TABBAR_FOCUS_CHANGED: makeTabbarFocusChangedMsg,
} = msgs;
