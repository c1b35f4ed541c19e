import {createContext, type RefObject} from 'react';
import type {View} from 'react-native';

/** How the fields of a form ask the scroll view around them to show them. Outside one there are none. */
export interface ScrollOperations {
  /** Gives the function that forgets the element again. */
  registerElement?: (elementId: string, elementRef: unknown, container: RefObject<View | null>) => () => void;
  scrollToElement?: (elementId: string) => void;
  getElementRef?: (elementId: string) => unknown;
}

export const ScrollContext = createContext<ScrollOperations>({});
