import {useIsScreenFocused} from '@lmco/utils-views/views';
import type {RefObject} from 'react';
import {useCallback, useEffect, useMemo, useRef} from 'react';
import type {Role, View} from 'react-native';
import {announceForAccessibility} from '../announce';
import {focusReader} from './focus-reader';

/** Says the name of the screen each time it comes to the front. */
export const useScreenNameAnnounce = (text: string | undefined, queue?: boolean): void => {
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (isFocused && text) announceForAccessibility({text, queue});
  }, [isFocused, text, queue]);
};

/** Makes a group of views one thing to the screen reader, with one label. */
export const useScreenReaderProps = (label: string, role?: Role) =>
  useMemo(() => ({accessible: true, 'aria-label': label, role}) as const, [label, role]);

/** A reference for a view, and what moves the screen reader to it. */
export const useAccessibilityFocus = (): readonly [ref: RefObject<View | null>, focus: () => void] => {
  const ref = useRef<View>(null);
  const focus = useCallback(() => {
    if (ref.current) focusReader(ref.current);
  }, []);
  return [ref, focus];
};
