import {useDeprecatedSelectedStore} from '@lmco/smodule-chosen-store/views';
import {useShipAddress} from '@lmco/smodule-current-order/views';
import {navigationService} from '@lmco/smodule-navigation';
import type {Product} from '@lmco/smodule-products';
import {useCallback} from 'react';
import {makePickupStoresRequest} from '../navigation';

/** Returns a function that opens the list of stores where alcohol can be picked up. */
export const useNavigateToPickupStoresModal = (
  productToAdd?: Product,
  isPossibleShortWayBack = true,
  orderRetailer?: {readonly id: string | number},
): (() => void) => {
  const shipAddress = useShipAddress();
  const selectedStore = useDeprecatedSelectedStore();
  return useCallback(() => {
    const request = makePickupStoresRequest({
      shipAddress,
      productToAdd,
      isPossibleShortWayBack,
      orderRetailer,
      selectedStore,
    });
    if (request) navigationService.navigate(request);
  }, [shipAddress, productToAdd, isPossibleShortWayBack, orderRetailer, selectedStore]);
};
