import {createContext} from 'react';

/** Brings keyboard and screen reader to a category's header, or to where it will be drawn in a moment. */
export const makeHeaderFocus = () => {
  const drawn = new Map<number, () => void>();
  let awaited: number | undefined;
  return {
    goTo: (index: number) => {
      awaited = drawn.has(index) ? undefined : index;
      drawn.get(index)?.();
    },
    /** Returns what a header calls as it goes. */
    add: (index: number, focus: () => void) => {
      drawn.set(index, focus);
      if (awaited === index) {
        awaited = undefined;
        focus();
      }
      return () => void drawn.delete(index);
    },
  };
};

export const HeaderFocus = createContext(makeHeaderFocus());
