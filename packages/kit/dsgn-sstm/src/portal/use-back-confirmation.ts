import {useHardwareBackPress, useIsScreenFocused} from '@lmco/utils-views/views';
import {useDismissal} from './use-dismissal';

/**
 * For a screen that asks for confirmation before changes are lost. `leave` is called by the phone's back
 * button. While `needsConfirmation` is true, it is also called by Escape and the browser's back button, which
 * would otherwise close the screen without asking.
 */
export const useBackConfirmation = (leave: () => void, needsConfirmation: boolean): void => {
  useHardwareBackPress(() => {
    leave();
    return true;
  });
  // Layers above the screen must close first.
  const isInFront = useIsScreenFocused();
  useDismissal(needsConfirmation && isInFront ? leave : undefined);
};
