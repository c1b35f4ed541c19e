import {type AddressConflict, type CartCluster, CartService, type ShipLoss} from '@lmco/cart-service';
import {EShippingMethodKind} from '@lmco/core-utils';
import {service} from '@lmco/smodule-navigation';
import type {LossesAnswer} from './effects';
import {ADDRESS_LOSSES_MODAL, type DeliveryMethod} from './ids';

let resolveQuestion: ((answer: LossesAnswer) => void) | undefined;

/** Only the first answer counts, because closing the sheet after a confirmation also sends a cancellation. */
export const answerQuestion = (answer: LossesAnswer): void => {
  resolveQuestion?.(answer);
  resolveQuestion = undefined;
};

const isFromPharmacy = ({retailer}: ShipLoss): boolean => {
  const isOfRetailer = ({specification}: CartCluster) => specification.retailerId === String(retailer.id);
  const storeId = CartService.getCart()?.clusters.find(isOfRetailer)?.specification.storeId;
  return CartService.getRetailerByStoreId(storeId)?.vertical.toLowerCase() === 'pharm';
};

export const askAboutLosses = (
  losses: readonly ShipLoss[],
  way?: DeliveryMethod,
  meeting?: AddressConflict,
): Promise<LossesAnswer> =>
  new Promise(resolve => {
    answerQuestion('cancelled');
    resolveQuestion = resolve;
    if (way === EShippingMethodKind.PICKUP && losses.every(isFromPharmacy))
      service.navigate({
        name: 'MODAL_PHARMACY_LOSSES',
        params: {
          products: losses.flatMap(({offers}) => offers),
          onAnswer: isAgreed => answerQuestion(isAgreed ? 'confirmed' : 'cancelled'),
        },
      });
    else service.navigate({name: ADDRESS_LOSSES_MODAL, params: {losses, way, meeting}});
  });
