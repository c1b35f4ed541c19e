// Swipeable tab pages and their lists. They have their own entry point because their libraries are large and
// only few screens need them.
export {IosTabViewHotFix, IosTabViewKeysHotFix} from './src/tabs/ios-tab-view-hot-fix';
export type {RowChanges} from './src/tabs/layout-animation';
export type {TabNode} from './src/tabs/tab-flash-list';
export {
  TabFlashList,
  TabFlashList as TabRecyclingList,
  useOptimizedGetItemType,
} from './src/tabs/tab-flash-list';
export {TabLabel} from './src/tabs/tab-label';
export {CustomTabBar, TabView} from './src/tabs/tab-view';
export {useTabViewNavigationState} from './src/tabs/tab-view-state';
