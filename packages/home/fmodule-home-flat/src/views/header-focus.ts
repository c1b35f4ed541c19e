import {createContext} from 'react';

/** Moves the focus of keyboard and screen reader to a category's header, as soon as that header is drawn. */
export const makeHeaderFocus = () => {
  const focusFunctions = new Map<number, () => void>();
  let awaitedIndex: number | undefined;
  return {
    goTo: (index: number) => {
      awaitedIndex = focusFunctions.has(index) ? undefined : index;
      focusFunctions.get(index)?.();
    },
    /** Returns a cleanup function, to be called when the header unmounts. */
    add: (index: number, focus: () => void) => {
      focusFunctions.set(index, focus);
      if (awaitedIndex === index) {
        awaitedIndex = undefined;
        focus();
      }
      return () => void focusFunctions.delete(index);
    },
  };
};

export const HeaderFocus = createContext(makeHeaderFocus());
