import {CartService} from '@lmco/cart-service';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {useCallback} from 'react';
import {MODAL_PRESCRIPTION_DRUG_WARNING} from '../ids';

const hasPrescriptionDrugs = (ofStore: string | number): boolean =>
  CartService.getExtendedCartLegacy()?.cart.items.some(
    ({storeId, product}) => String(storeId) === String(ofStore) && product?.prescriptionDrug,
  ) ?? false;

/** Gives what to call before a store's goods are brought after all: with medicine by prescription it asks first. */
export const useWarnBeforeDelivery = (storeId: string | number): ((goOn: () => void) => void) => {
  const navigation = useNavigation();
  return useCallback(
    goOn => {
      if (!hasPrescriptionDrugs(storeId)) return goOn();
      navigation.navigate(MODAL_PRESCRIPTION_DRUG_WARNING, {
        onAcceptHandler: () => {
          navigation.goBack();
          goOn();
        },
      });
    },
    [navigation, storeId],
  );
};
