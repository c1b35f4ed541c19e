import {CartService} from '@lmco/cart-service';
import {stateProvider} from '@lmco/core-runtime';
import {getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';
import {closeScreen, navigationService} from '@lmco/smodule-navigation';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {useCallback} from 'react';
import {MODAL_PRESCRIPTION_DRUG_WARNING} from '../ids';

type StoreId = string | number | undefined;

const isOfStore = (ofStore: StoreId) => (record: {readonly storeId?: StoreId}) =>
  String(record.storeId) === String(ofStore);

const hasPrescriptionDrugs = (ofStore: StoreId): boolean => {
  const justAdded = CartService.getUnlistedLines().flatMap(({item}) => item ?? []);
  const listed = CartService.getExtendedCartLegacy()?.cart.items ?? [];
  const items = [...listed, ...justAdded].filter(isOfStore(ofStore));
  if (items.length > 0) return items.some(({product}) => product?.prescriptionDrug);
  // After a reload, the checkout knows its order before it knows the cart.
  const shipments =
    getCurrentOrderFromStateProvider(stateProvider)?.shipments.filter(isOfStore(ofStore)) ?? [];
  return shipments.some(({lineItems}) => lineItems.some(({product}) => product.isPrescriptionDrug));
};

/** After a start, the cart has lines whose products only the server knows. */
const hasUnknownGoods = (ofStore: StoreId): boolean =>
  CartService.getUnlistedLines().some(line => !line.item && isOfStore(ofStore)(line));

/**
 * Returns a function to call before a store's products are switched to delivery. If there are prescription
 * drugs, it asks first.
 */
export const useWarnBeforeDelivery = (storeId: StoreId): ((onContinue: () => void) => void) => {
  const navigation = useNavigation();
  return useCallback(
    onContinue => {
      const warnOrContinue = () => {
        if (!hasPrescriptionDrugs(storeId)) return onContinue();
        navigation.navigate(MODAL_PRESCRIPTION_DRUG_WARNING, {
          onAcceptHandler: () => {
            // Ignore the second press of a double tap.
            if (navigationService.getCurrentRoute()?.name !== MODAL_PRESCRIPTION_DRUG_WARNING) return;
            closeScreen(MODAL_PRESCRIPTION_DRUG_WARNING);
            onContinue();
          },
        });
      };
      if (hasUnknownGoods(storeId)) void CartService.fetchExtendedCart().then(warnOrContinue, warnOrContinue);
      else warnOrContinue();
    },
    [navigation, storeId],
  );
};
