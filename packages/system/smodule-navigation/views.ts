export type {ScreenProps} from './src/types';
export {AppNavigator} from './src/views/app-navigator';
export type {BoundScreenProps} from './src/views/connect-to-route';
export {connectToRoute, useInstanceOfRoute} from './src/views/connect-to-route';
export {useDisposeWithRoute, useIsFocused, useNavigation, useSetScreenOptions} from './src/views/hooks';
export type {
  TabBarProps,
  TabListeners,
  TabPressEvent,
  TabsNavigation,
} from './src/views/navigators.types';
export {ClosedPlace, NoLayoutShift, useCanShowWithoutShift} from './src/views/no-layout-shift';
export {useRenderScreens} from './src/views/render-screens';
export {FailurePage} from './src/views/screen-failure';
export {
  useModalScreenOptions,
  useModalScreenOptionsAndroid,
  useTransparentNotAnimatedBottomSheetScreenOptions,
} from './src/views/screen-options';
export {createStackNavigator} from './src/views/stack';
export {CatalogStack, FavoriteStack, HomeStack, ProfileStack, RootStackNavigator} from './src/views/stacks';
export {useHasSystemBack} from './src/views/system-back';
export {
  createTabNavigator as createAnimatedCustomBottomTabNavigator,
  createTabNavigator as createCustomBottomTabNavigator,
} from './src/views/tabs';
export {
  isSheetOnTop,
  useAreTabsOnTop,
  useFocusToPostponedTab,
  useIsSheetOnTop,
  usePreventRemove,
} from './src/views/top-hooks';
export {useUnsavedStateWarning, useUnsavedWarning} from './src/views/unsaved';
