export type {Msg} from './src/messages';
export {
  makeHomeTabHeightChangedMsg,
  makeHomeTabItemClickedMsg,
  makeHomeTabItemLongPressMsg,
  makeSetCurrentScreen,
  makeSetInitialCurrentTab,
  makeTabBarItemClickMsg,
  makeTabbarFocusChangedMsg,
} from './src/messages';
export {spawnTabbarModule, tabbarModuleDefinition, tabbarModuleId} from './src/module';
export type {TabbarProps} from './src/selectors';
export {selectCurrentTabTitle, selectTabbarState} from './src/selectors';
export type {State as TabbarState} from './src/state';
export {ETabType} from './src/state';
export type {TabTitles, Vertical} from './src/tabs';
export {HOME_TABS_SCREEN_NAME} from './src/tabs';
export {getDefaultVertical} from './src/update';
