import type {ScreenNavigation} from '@lmco/smodule-navigation';
import {useShowNotification} from '@lmco/smodule-snackbar/views';
import {useEffect, useRef} from 'react';

/**
 * A guest has no business on the screen: whether the session ended here or the address was typed. Who was using the
 * screen is told the reason.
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
