import {useHardwareBackPress, useIsScreenFocused} from '@lmco/utils-views/views';
import {useDismissal} from './use-dismissal';

/**
 * For a screen that asks before a change is lost: `leave` is called by the phone's back button, and while something
 * `isKept` also by Escape and the browser's own button, which would close the screen without a word.
 */
export const useLeaving = (leave: () => void, isKept: boolean): void => {
  useHardwareBackPress(() => {
    leave();
    return true;
  });
  // What lies above the screen closes first.
  const isInFront = useIsScreenFocused();
  useDismissal(isKept && isInFront ? leave : undefined);
};
