import {
  NavigationRouteContext,
  useIsFocused,
  useNavigation as useLibraryNavigation,
  useRoute,
} from '@react-navigation/native';
import type {DependencyList} from 'react';
import {startTransition, useCallback, useContext, useEffect, useRef} from 'react';
import {removeCloseCallback, runWhenRouteCloses} from '../route-life';
import {adaptNavigation, type ScreenNavigation} from '../screen-navigation';
import type {ScreenOptions} from '../types';

export const useNavigation = (): ScreenNavigation =>
  adaptNavigation(
    useLibraryNavigation() as unknown as ScreenNavigation,
    useContext(NavigationRouteContext)?.key,
  );

type AddDisposeCallback = (callback: () => void) => void;

/**
 * Returns `addDisposeCallback`, whose last callback is called when the screen leaves its stack. So an
 * instance that was started for the screen outlives its view. (The runtime's hook of this name ends an
 * instance with the view.)
 */
export const useDisposeWithRoute = (): AddDisposeCallback => {
  const {key} = useRoute();
  const last = useRef<() => void>(undefined);
  return useCallback(
    callback => {
      if (last.current) removeCloseCallback(key, last.current);
      last.current = callback;
      runWhenRouteCloses(key, callback);
    },
    [key],
  );
};

/**
 * Sets the screen's title and other options. This re-renders the stack, so it runs as a transition and the
 * screen itself renders first.
 */
export const useSetScreenOptions = (options: ScreenOptions, dependencies: DependencyList = []): void => {
  const navigation = useNavigation();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller says what the options depend on
  useEffect(() => startTransition(() => navigation.setOptions(options)), [navigation, ...dependencies]);
};

export {useIsFocused};
