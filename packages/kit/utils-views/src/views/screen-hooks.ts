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

/** A reference for a list or a scroll view, and the way back to its top. */
export const useScrollList = <List extends Scrollable>() => {
  const list = useRef<List>(null);
  const scrollToTop = useCallback(() => {
    list.current?.scrollTo?.({y: 0, animated: true});
    list.current?.scrollToOffset?.({offset: 0, animated: true});
  }, []);
  return {list, scrollToTop};
};

/** For a screen's list: a press on the tab that the screen stands in brings it back to its top. */
export const useScrollOnTabPress = <List extends Scrollable>(callback?: () => void) => {
  const navigation = useContext(NavigationContext);
  const {list, scrollToTop} = useScrollList<List>();
  const latest = useRef(callback);
  latest.current = callback;
  useEffect(() => {
    // The screen's own navigation is that of its stack; the tab is what the stack stands in.
    const tab = navigation?.getParent() as TabNavigation | undefined;
    return tab?.addListener('tabPress', () => {
      if (!navigation?.isFocused()) return;
      latest.current?.();
      scrollToTop();
    });
  }, [navigation, scrollToTop]);
  return list;
};

/** Runs a navigation once, however often the button is pressed, until the screen shows again. */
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

/** Puts the keyboard's focus into a screen's field whenever the screen is reached. */
export const useHandleFocusInput = <Input extends {focus: () => void}>() => {
  const input = useRef<Input>(null);
  useFocusedEffect(() => runAfterInteractionsWithTimeout(() => input.current?.focus()).cancel, []);
  return input;
};

const RESIZE_DELAY_MS = 250;
let resizing: ReturnType<typeof setTimeout> | undefined;

/** On Android, moves the whole window above the keyboard while the screen shows, where others let it shrink. */
export const useKeyboardPanMode = () => {
  useFocusedEffect(() => {
    clearTimeout(resizing);
    setKeyboardMode('pan');
    return () => {
      // The next screen may want the same: switching back and forth would make the window jump.
      clearTimeout(resizing);
      resizing = setTimeout(() => setKeyboardMode('resize'), RESIZE_DELAY_MS);
    };
  }, []);
};
