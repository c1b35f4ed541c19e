import {createContext, type RefObject} from 'react';
import type {View} from 'react-native';

/** Lets the inputs of a form scroll themselves into view. All fields are undefined outside a scroll view. */
export interface ScrollOperations {
  /** Returns a function that unregisters the element. */
  registerElement?: (elementId: string, elementRef: unknown, container: RefObject<View | null>) => () => void;
  scrollToElement?: (elementId: string) => void;
  getElementRef?: (elementId: string) => unknown;
}

export const ScrollContext = createContext<ScrollOperations>({});
