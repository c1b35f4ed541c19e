import {createContext} from 'react';

/** Moves the focus of keyboard and screen reader to a category's header, as soon as that header is drawn. */
export const makeHeaderFocus = () => {
  const drawn = new Map<number, () => void>();
  let awaited: number | undefined;
  return {
    goTo: (index: number) => {
      awaited = drawn.has(index) ? undefined : index;
      drawn.get(index)?.();
    },
    /** Returns a cleanup function, to be called when the header unmounts. */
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
