import {runAfterInteractionsWithTimeout} from '@lmco/effects-animation';
import {NavigationContext} from '@react-navigation/native';
import {useCallback, useContext, useEffect, useRef} from 'react';
import {setKeyboardMode} from '../keyboard-mode';
import {useFocusedEffect} from '../screen-focus';

interface TabNavigation {
  addListener: (event: 'tabPress', listener: () => void) => () => void;
}

interface Scrollable {
  scrollTo?: (target: {y: number; animated: boolean}) => void;
  scrollToOffset?: (target: {offset: number; animated: boolean}) => void;
}

/** Returns a ref for a list or scroll view, and a function that scrolls it to the top. */
export const useScrollList = <List extends Scrollable>() => {
  const list = useRef<List>(null);
  const scrollToTop = useCallback(() => {
    list.current?.scrollTo?.({y: 0, animated: true});
    list.current?.scrollToOffset?.({offset: 0, animated: true});
  }, []);
  return {list, scrollToTop};
};

/**
 * Returns a ref for a screen's list. Pressing the tab that contains the screen scrolls the list to the top.
 */
export const useScrollOnTabPress = <List extends Scrollable>(callback?: () => void) => {
  const navigation = useContext(NavigationContext);
  const {list, scrollToTop} = useScrollList<List>();
  const latest = useRef(callback);
  latest.current = callback;
  useEffect(() => {
    // The screen's own navigation is its stack's. The tab is the parent of that stack.
    const tab = navigation?.getParent() as TabNavigation | undefined;
    return tab?.addListener('tabPress', () => {
      if (!navigation?.isFocused()) return;
      latest.current?.();
      scrollToTop();
    });
  }, [navigation, scrollToTop]);
  return list;
};

/**
 * Returns a function that navigates only once, however often the button is pressed, until the screen is
 * focused again.
 */
export const useOnceRefocus = <Args extends unknown[]>(callback: (...args: Args) => void) => {
  const navigation = useContext(NavigationContext);
  const hasRun = useRef(false);
  const latest = useRef(callback);
  latest.current = callback;
  useEffect(
    () =>
      navigation?.addListener('focus', () => {
        hasRun.current = false;
      }),
    [navigation],
  );
  return useCallback((...args: Args) => {
    if (hasRun.current) return;
    hasRun.current = true;
    latest.current(...args);
  }, []);
};

/** Focuses a screen's input each time the screen is focused. */
export const useHandleFocusInput = <Input extends {focus: () => void}>() => {
  const input = useRef<Input>(null);
  useFocusedEffect(() => runAfterInteractionsWithTimeout(() => input.current?.focus()).cancel, []);
  return input;
};

const RESIZE_DELAY_MS = 250;
let resizing: ReturnType<typeof setTimeout> | undefined;

/**
 * On Android, moves the whole window above the keyboard while the screen is focused. On other screens the
 * window shrinks instead.
 */
export const useKeyboardPanMode = () => {
  useFocusedEffect(() => {
    clearTimeout(resizing);
    setKeyboardMode('pan');
    return () => {
      // The next screen may use the same mode, and switching back and forth would make the window jump.
      clearTimeout(resizing);
      resizing = setTimeout(() => setKeyboardMode('resize'), RESIZE_DELAY_MS);
    };
  }, []);
};
