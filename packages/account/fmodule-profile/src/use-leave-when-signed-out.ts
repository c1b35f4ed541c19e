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
    if (isAuthorized || !navigation.canGoBack()) return;
    if (reason && wasAuthorized.current && navigation.isFocused()) showNotification({text: reason});
    navigation.goBack();
  }, [isAuthorized, navigation, reason, showNotification]);
};
