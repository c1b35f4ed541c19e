import type {NavigationState, ScreenName} from '@lmco/smodule-navigation';
import {findRoute, navigationService} from '@lmco/smodule-navigation';
import {useCallback, useEffect, useRef} from 'react';
import type {Msg} from '../messages';
import {makeSetCurrentScreen, makeSetInitialCurrentTab, makeTabBarItemClickMsg} from '../messages';
import type {TabTitles} from '../tabs';

/** Returns the route name of the open tab. */
const findInitialTabName = (root: NavigationState, hostName: ScreenName): string | undefined => {
  const tabs = findRoute(root, hostName)?.state;
  return tabs?.routes[tabs.index ?? 0]?.name;
};

/**
 * Tells the tab bar's module which screen and tab are open. Returns the function that reports the press of a
 * tab.
 */
export const useTrackTabItemPress = (
  titles: TabTitles,
  dispatch: (message: Msg) => void,
  hostName: ScreenName,
): ((tabName: string) => void) => {
  const latest = useRef(titles);
  useEffect(() => {
    latest.current = titles;
  });
  useEffect(() => {
    const reportOpenTab = () => {
      dispatch(makeSetCurrentScreen(navigationService.getCurrentRoute()?.name ?? ''));
      const root = navigationService.getRootState();
      const tabName = root && findInitialTabName(root, hostName);
      if (tabName !== undefined) dispatch(makeSetInitialCurrentTab(latest.current[tabName] ?? ''));
    };
    reportOpenTab();
    return navigationService.onStateChange(reportOpenTab);
  }, [dispatch, hostName]);
  return useCallback(
    tabName => dispatch(makeTabBarItemClickMsg({clickedTab: latest.current[tabName] ?? ''})),
    [dispatch],
  );
};
