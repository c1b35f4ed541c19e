import {type RefObject, useEffect} from 'react';
import type {View} from 'react-native';
import type {UseFocusTrap} from './use-held-focus.types';

/** Sheets, dialogs and screens opened above the layer manage the focus themselves. */
const isAbove = (target: Element): boolean =>
  target.closest('dialog, .sheet') !== null || target.matches('.page-body');

export const useFocusTrap: UseFocusTrap = (ref: RefObject<View | null>) => {
  useEffect(() => {
    const element = ref.current as unknown as HTMLElement | null;
    if (!element) return undefined;
    const opener = document.activeElement as HTMLElement | null;
    element.focus({preventScroll: true});
    const hold = ({target}: FocusEvent) => {
      if (!(target instanceof Element) || element.contains(target) || isAbove(target)) return;
      element.focus({preventScroll: true});
    };
    document.addEventListener('focusin', hold);
    return () => {
      document.removeEventListener('focusin', hold);
      const focused = document.activeElement;
      if (focused === document.body || element.contains(focused)) opener?.focus?.({preventScroll: true});
    };
  }, [ref]);
};
