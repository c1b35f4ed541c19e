import {CartPortal} from '@lmco/smodule-cart-bottom-sheet/views';
import type {NavigationRequest, NavigationState} from '@lmco/smodule-navigation';
import {EScreens, navigateTo} from '@lmco/smodule-navigation';
import type {TabListeners, TabPressEvent, TabsNavigation} from '@lmco/smodule-navigation/views';
import {
  CatalogStack,
  connectToRoute,
  createCustomBottomTabNavigator,
  FavoriteStack,
  HomeStack,
  ProfileStack,
} from '@lmco/smodule-navigation/views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {useMemo} from 'react';
import type {Msg} from '../messages';
import {
  makeHomeTabHeightChangedMsg,
  makeHomeTabItemClickedMsg,
  makeHomeTabItemLongPressMsg,
  makeTabbarFocusChangedMsg,
} from '../messages';
import {tabbarModuleDefinition} from '../module';
import type {TabbarProps} from '../selectors';
import {selectTabbarState} from '../selectors';
import {
  CATALOG_TAB,
  FAVORITES_TAB,
  getTabTitles,
  HOME_TAB,
  HOME_TABS_SCREEN_NAME,
  PROFILE_TAB,
  type TabName,
} from '../tabs';
import {getMainTabIcon, ProfileTabIcon, TabbarIcon} from './icons';
import {type TabAppearance, TabBar} from './tab-bar';
import {useTrackTabItemPress} from './use-track-tab-item-press';

const {Navigator, Screen} = createCustomBottomTabNavigator();

type Props = {readonly state: TabbarProps; readonly dispatch: (message: Msg) => void};

const getTabStack = (tabs: NavigationState, tab: TabName): NavigationState | undefined =>
  tabs.routes.find(({name}) => name === tab)?.state;

/** Pressing the open home tab goes back one screen. An open search closes at once. */
const handleHomePress = (
  event: TabPressEvent,
  navigation: TabsNavigation,
  title: string,
  dispatch: Props['dispatch'],
): void => {
  const tabState = navigation.getState();
  const stack = getTabStack(tabState, HOME_TAB);
  const routes = stack?.routes ?? [];
  const isSelected = tabState.routes[tabState.index]?.name === HOME_TAB;
  const isSearchOpen = isSelected && routes.some(({name}) => name === EScreens.SEARCH_SCREEN);
  dispatch(
    makeHomeTabItemClickedMsg({
      clickedTab: title,
      tabType: HOME_TAB,
      shouldResetFavoritesTab: !isSearchOpen,
      tabState,
    }),
  );
  const routeBelow = routes.at(-2);
  if (!isSelected || isSearchOpen || !routeBelow) return;
  event.preventDefault();
  navigation.dispatch({...navigateTo(routeBelow as NavigationRequest), target: stack?.key});
};

/**
 * A category that was opened from elsewhere has no catalogue below it. Pressing the open tab again opens the
 * catalogue.
 */
const handleCatalogPress = (event: TabPressEvent, navigation: TabsNavigation): void => {
  const {routes, index} = navigation.getState();
  const tab = routes[index];
  if (tab?.name !== CATALOG_TAB) return;
  // A tab has no state until its screens have changed. Before that, use the screens that it was opened with.
  const {state = (tab.params as {readonly state?: NavigationState} | undefined)?.state} = tab;
  const [firstRoute, ...routesAbove] = state?.routes ?? [];
  if (!firstRoute || firstRoute.name === EScreens.CATALOG_SCREEN || routesAbove.length > 0) return;
  event.preventDefault();
  const params = {state: {routes: [{name: EScreens.CATALOG_SCREEN}]}};
  navigation.dispatch(navigateTo({name: CATALOG_TAB, params} as NavigationRequest));
};

const handleProfilePress = (
  event: TabPressEvent,
  navigation: TabsNavigation,
  title: string,
  dispatch: Props['dispatch'],
): void => {
  dispatch(makeHomeTabItemClickedMsg({clickedTab: title, tabType: PROFILE_TAB}));
  const tabState = navigation.getState();
  if (tabState.routes[tabState.index]?.name !== PROFILE_TAB) return;
  event.preventDefault();
  const target = getTabStack(tabState, PROFILE_TAB)?.key;
  navigation.dispatch({...navigateTo({name: EScreens.PROFILE_SCREEN}), target});
};

const HomeTabsView = ({state, dispatch}: Props) => {
  const {vertical, isB2bProfile, isEllipseShowedForFavoritesTab} = state;
  const titles = useMemo(() => getTabTitles(vertical, isB2bProfile), [vertical, isB2bProfile]);
  const reportPress = useTrackTabItemPress(titles, dispatch, HOME_TABS_SCREEN_NAME);

  useFocusedEffect(() => {
    dispatch(makeTabbarFocusChangedMsg(true));
    return () => dispatch(makeTabbarFocusChangedMsg(false));
  }, [dispatch]);

  const looks = useMemo<Record<TabName, TabAppearance>>(
    () => ({
      [HOME_TAB]: {
        title: titles[HOME_TAB],
        renderIcon: (_, color) => <TabbarIcon name={getMainTabIcon(vertical)} color={color} />,
      },
      [CATALOG_TAB]: {
        title: titles[CATALOG_TAB],
        renderIcon: (_, color) => <TabbarIcon name="catalogSearch24" color={color} />,
      },
      [FAVORITES_TAB]: {
        title: titles[FAVORITES_TAB],
        renderIcon: (isOpen, color) => (
          <TabbarIcon name={isOpen ? 'productCardHeartFilled24' : 'productCardHeartEmpty24'} color={color} />
        ),
        hasNewContent: isEllipseShowedForFavoritesTab,
      },
      [PROFILE_TAB]: {
        title: titles[PROFILE_TAB],
        renderIcon: isOpen => <ProfileTabIcon isFocused={isOpen} isB2bProfile={isB2bProfile} />,
      },
    }),
    [titles, vertical, isB2bProfile, isEllipseShowedForFavoritesTab],
  );

  const listeners = useMemo(() => {
    const reporting = (tab: TabName) => (): TabListeners => ({tabPress: () => reportPress(tab)});
    return {
      home: ({navigation}: {readonly navigation: TabsNavigation}): TabListeners => ({
        tabPress: event => handleHomePress(event, navigation, titles[HOME_TAB], dispatch),
      }),
      catalog: ({navigation}: {readonly navigation: TabsNavigation}): TabListeners => ({
        tabPress: event => {
          reportPress(CATALOG_TAB);
          handleCatalogPress(event, navigation);
        },
      }),
      favorites: reporting(FAVORITES_TAB),
      profile: ({navigation}: {readonly navigation: TabsNavigation}): TabListeners => ({
        tabPress: event => handleProfilePress(event, navigation, titles[PROFILE_TAB], dispatch),
        tabLongPress: () =>
          dispatch(makeHomeTabItemLongPressMsg({clickedTab: titles[PROFILE_TAB], tabType: PROFILE_TAB})),
      }),
    };
  }, [titles, dispatch, reportPress]);

  return (
    <>
      <CartPortal addBottomOffsetForce />
      <Navigator
        tabBar={props => (
          <TabBar
            {...props}
            tabAppearances={looks}
            onHeightChange={height => dispatch(makeHomeTabHeightChangedMsg(height))}
          />
        )}
      >
        <Screen name={HOME_TAB} component={HomeStack} listeners={listeners.home} />
        <Screen name={CATALOG_TAB} component={CatalogStack} listeners={listeners.catalog} />
        <Screen name={FAVORITES_TAB} component={FavoriteStack} listeners={listeners.favorites} />
        <Screen name={PROFILE_TAB} component={ProfileStack} listeners={listeners.profile} />
      </Navigator>
    </>
  );
};

export const HomeTabs = connectToRoute(tabbarModuleDefinition, HomeTabsView, selectTabbarState);
