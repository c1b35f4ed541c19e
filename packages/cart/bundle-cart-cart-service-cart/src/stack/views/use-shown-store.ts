import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import type {CartParams} from '../../ids';
import type {TabBarState} from '../../screen/state';

/** Writes the store of the selected tab into the screen's address, so that a reload opens the same tab. */
export const useShownStore = (
  {route, navigation}: ScreenProps<CartParams | undefined>,
  {index, nativeIndex, routes}: TabBarState,
): void => {
  const storeIdInAddress = route.params?.storeId;
  const storeId = routes.length > 1 ? routes[nativeIndex ?? index]?.storeId : undefined;
  useEffect(() => {
    if (storeId !== storeIdInAddress) navigation.setParams({storeId});
  }, [navigation, storeId, storeIdInAddress]);
};
