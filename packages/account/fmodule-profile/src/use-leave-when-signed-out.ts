import type {ScreenNavigation} from '@lmco/smodule-navigation';
import {useShowNotification} from '@lmco/smodule-snackbar/views';
import {useEffect, useRef} from 'react';

/**
 * Closes the screen for guests, after a sign-out or if a guest has opened its URL. If the customer was using
 * the screen, the reason is shown.
 */
export const useLeaveWhenSignedOut = (
  isAuthorized: boolean,
  navigation: ScreenNavigation,
  reason?: string,
): void => {
  const showNotification = useShowNotification();
  const wasAuthorized = useRef(isAuthorized);
  useEffect(() => {
    // A sign-out usually has closed this screen already. Then the screen that is open now must stay.
    if (isAuthorized || !navigation.isFocused() || !navigation.canGoBack()) return;
    if (reason && wasAuthorized.current) showNotification({text: reason});
    navigation.goBack();
  }, [isAuthorized, navigation, reason, showNotification]);
};
