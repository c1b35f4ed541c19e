import {CartService} from '@lmco/cart-service';
import {stateProvider} from '@lmco/core-runtime';
import {getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';
import {navigationService} from '@lmco/smodule-navigation';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {useCallback} from 'react';
import {MODAL_PRESCRIPTION_DRUG_WARNING} from '../ids';

type StoreId = string | number | undefined;

const isOf = (ofStore: StoreId) => (record: {readonly storeId?: StoreId}) =>
  String(record.storeId) === String(ofStore);

const hasPrescriptionDrugs = (ofStore: StoreId): boolean => {
  const justAdded = CartService.getUnlistedLines().flatMap(({item}) => item ?? []);
  const listed = CartService.getExtendedCartLegacy()?.cart.items ?? [];
  const items = [...listed, ...justAdded].filter(isOf(ofStore));
  if (items.length > 0) return items.some(({product}) => product?.prescriptionDrug);
  // A checkout that was opened anew knows its order before it knows the cart.
  const shipments = getCurrentOrderFromStateProvider(stateProvider)?.shipments.filter(isOf(ofStore)) ?? [];
  return shipments.some(({lineItems}) => lineItems.some(({product}) => product.isPrescriptionDrug));
};

/** After a start the cart has lines of which only the service knows what they are. */
const hasUnknownGoods = (ofStore: StoreId): boolean =>
  CartService.getUnlistedLines().some(line => !line.item && isOf(ofStore)(line));

/** Gives what to call before a store's goods are brought after all: with medicine by prescription it asks first. */
export const useWarnBeforeDelivery = (storeId: StoreId): ((goOn: () => void) => void) => {
  const navigation = useNavigation();
  return useCallback(
    goOn => {
      const decide = () => {
        if (!hasPrescriptionDrugs(storeId)) return goOn();
        navigation.navigate(MODAL_PRESCRIPTION_DRUG_WARNING, {
          onAcceptHandler: () => {
            // The second press of a double tap would leave the page below too.
            if (navigationService.getCurrentRoute()?.name !== MODAL_PRESCRIPTION_DRUG_WARNING) return;
            navigation.goBack();
            goOn();
          },
        });
      };
      if (hasUnknownGoods(storeId)) void CartService.fetchExtendedCart().then(decide, decide);
      else decide();
    },
    [navigation, storeId],
  );
};
