import {CartService} from '@lmco/cart-service';
import {stateProvider} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';
import {navigationService} from '@lmco/smodule-navigation';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {getSourceFromScreen} from '@lmco/smodule-pickup-rules';
import {useCallback} from 'react';
import {MODAL_DRUG_PICKUP_STORE_SELECT} from '../ids';

const isPickup = (): boolean => {
  const method = CartService.isEnabled
    ? CartService.getCurrentShippingMethodKind()
    : getCurrentOrderFromStateProvider(stateProvider)?.shippingMethodKind;
  return method?.toLowerCase() === EShippingMethodKind.PICKUP;
};

type Check = {readonly onCheckCompleted: () => void};

/**
 * Returns a check for prescription drugs. It continues if the order is for pickup, otherwise it asks for a
 * pharmacy.
 */
export const useHandleCheckPrescriptionDrug = (): ((check: Check) => void) => {
  const navigation = useNavigation();
  return useCallback(
    ({onCheckCompleted}) => {
      if (isPickup()) return onCheckCompleted();
      const sourcePickup = getSourceFromScreen(navigationService.getCurrentRoute()?.name);
      navigation.navigate(MODAL_DRUG_PICKUP_STORE_SELECT, {flags: {analyticsParams: {sourcePickup}}});
    },
    [navigation],
  );
};
