import type {ScreenNavigation} from '@lmco/smodule-navigation';
import {useEffect} from 'react';

/** A guest has no business on the screen: whether the session ended here or the address was typed. */
export const useLeaveWhenSignedOut = (isAuthorized: boolean, navigation: ScreenNavigation): void =>
  useEffect(() => {
    if (!isAuthorized && navigation.canGoBack()) navigation.goBack();
  }, [isAuthorized, navigation]);
