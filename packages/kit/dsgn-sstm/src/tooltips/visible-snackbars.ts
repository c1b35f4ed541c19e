import {type RefObject, useEffect, useRef} from 'react';
import type {HostInstance, View} from 'react-native';
import type {Box} from './box';

type SnackbarRef = RefObject<Pick<HostInstance, 'getBoundingClientRect'> | null>;

/** Snackbars, which are shown above everything else, including tooltips. */
const snackbars = new Set<SnackbarRef>();

export const addSnackbar = (notice: SnackbarRef) => {
  snackbars.add(notice);
  return () => {
    snackbars.delete(notice);
  };
};

/** Returns the ref for a snackbar. A tooltip that the snackbar would cover waits until it has disappeared. */
export const useSnackbarRef = (): RefObject<View | null> => {
  const notice = useRef<View>(null);
  useEffect(() => addSnackbar(notice), []);
  return notice;
};

/** Whether a snackbar covers a tooltip at this position in the window. */
export const isCoveredBySnackbar = ({x, y, width, height}: Box): boolean =>
  [...snackbars].some(({current}) => {
    const box = current?.getBoundingClientRect();
    return (
      box !== undefined &&
      box.x < x + width &&
      x < box.x + box.width &&
      box.y < y + height &&
      y < box.y + box.height
    );
  });
