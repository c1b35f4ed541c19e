import {useIsFocused, useNavigation as useLibraryNavigation, useRoute} from '@react-navigation/native';
import type {DependencyList} from 'react';
import {startTransition, useCallback, useEffect, useRef, useSyncExternalStore} from 'react';
import {containerRef} from '../container';
import {findPlace} from '../registry';
import {endRoute, forgetEnding, whenRouteLeaves} from '../route-life';
import {type ScreenNavigation, withRequests} from '../screen-navigation';
import {homeTabsName} from '../screens';
import type {ScreenOptions} from '../types';
import {blockBackButton} from './back-button';

export const useNavigation = (): ScreenNavigation =>
  withRequests(useLibraryNavigation() as unknown as ScreenNavigation);

/** Ends what belongs to a route at the moment when the route leaves its stack. */
export const useEndOfRoute = (routeKey: string, navigation: ScreenNavigation): void =>
  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        if (!event.defaultPrevented) endRoute(routeKey);
      }),
    [routeKey, navigation],
  );

type AddDisposeCallback = (callback: () => void) => void;

/**
 * Gives `addDisposeCallback`, whose last callback is called when the screen leaves its stack: an instance spawned for
 * the screen outlives its view. (The runtime's hook of this name ends an instance with the view.)
 */
export const useDisposeWithRoute = (): AddDisposeCallback => {
  const {key} = useRoute();
  useEndOfRoute(key, useNavigation());
  const last = useRef<() => void>(undefined);
  return useCallback(
    callback => {
      if (last.current) forgetEnding(key, last.current);
      last.current = callback;
      whenRouteLeaves(key, callback);
    },
    [key],
  );
};

/** Takes the phone's back button for itself, and the swipe back while the flag is set. */
export const usePreventRemove = (isPrevented: boolean): void => {
  const navigation = useNavigation();
  useEffect(() => {
    const owner = navigation.getParent() ?? navigation;
    owner.setOptions({gestureEnabled: !isPrevented});
    const unblock = blockBackButton();
    return () => {
      owner.setOptions({gestureEnabled: true});
      unblock();
    };
  }, [isPrevented, navigation]);
};

const listenToState = (listener: () => void) => containerRef.addListener('state', listener);
const areTabsOnTop = (): boolean => containerRef.getRootState()?.routes.at(-1)?.name === homeTabsName;

/** Whether the tab bar is in sight, or another page lies over the tabs. */
export const useAreTabsOnTop = (): boolean => useSyncExternalStore(listenToState, areTabsOnTop, areTabsOnTop);

const isSheetOnTop = (): boolean => {
  const name = containerRef.getRootState()?.routes.at(-1)?.name;
  return findPlace(screen => screen.name === name)?.declaration.options?.presentation === 'transparentModal';
};

/** Whether a sheet or a question lies over the page, with its buttons at the bottom. */
export const useIsSheetOnTop = (): boolean => useSyncExternalStore(listenToState, isSheetOnTop, isSheetOnTop);

const TAB_DELAY_MS = 100;

/** Opens a tab of the screen a moment later, when the tabs are there. */
export const useFocusToPostponedTab = <Tab>(tab: Tab | undefined, focus: (tab: Tab) => void): void =>
  useEffect(() => {
    if (tab === undefined) return undefined;
    const timer = setTimeout(() => focus(tab), TAB_DELAY_MS);
    return () => clearTimeout(timer);
  }, [tab, focus]);

/** Sets the screen's title and the like. The stack is drawn anew for them, so the screen itself comes first. */
export const useSetScreenOptions = (options: ScreenOptions, dependencies: DependencyList = []): void => {
  const navigation = useNavigation();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller says what the options depend on
  useEffect(() => startTransition(() => navigation.setOptions(options)), [navigation, ...dependencies]);
};

export {useIsFocused};
