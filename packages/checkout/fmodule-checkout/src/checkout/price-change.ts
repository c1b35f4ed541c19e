import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {IconNames} from '@lmco/dsgn-sstm';
import {newDeliveryDatesPublicApi} from '@lmco/fmodule-delivery-dates';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getFirstCurrentShipment} from '@lmco/smodule-current-order';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {CheckoutState} from './state';
import {t} from './texts';

/** The chosen time slot and its delivery price. */
export type ActiveSlot = {readonly id: number; readonly price: number};

export const findActiveSlot = (order: CurrentOrder): ActiveSlot | undefined => {
  const {deliveryWindow, deliveryCost} = getFirstCurrentShipment(order) ?? {};
  return deliveryWindow && typeof deliveryCost === 'number'
    ? {id: deliveryWindow.id, price: deliveryCost}
    : undefined;
};

/**
 * Shows the time slot of the order. A running press still orders the one that the customer saw, and an order
 * that is being recreated may be older than the last choice.
 */
export const selectSlotOfOrder = ({
  placing,
  isRecreatingOrder = false,
  deliveryDatesInstanceId: datesId,
}: CheckoutState): Effects =>
  placing.step === 'idle' && !isRecreatingOrder && datesId !== undefined
    ? newDeliveryDatesPublicApi.selectSlotOfOrder(datesId)
    : none();

/**
 * Shows a snackbar if the price of the chosen time slot has changed, unless the customer knows it (`isTold`).
 * Reloads the other time slots, whose prices are stale too.
 */
export const priceChangeReaction = (
  last: ActiveSlot | undefined,
  slot: ActiveSlot | undefined,
  deliveryDatesId?: string,
  isTold = false,
): Effects => {
  if (!last || !slot || last.id !== slot.id || last.price === slot.price) return none();
  const isDrop = slot.price < last.price;
  return [
    deliveryDatesId === undefined ? none() : newDeliveryDatesPublicApi.reload(deliveryDatesId),
    isTold
      ? none()
      : publicSnackbarApi.showSnackbar({
          text: t(isDrop ? 'priceChangeModal.titleDrop' : 'priceChangeModal.title'),
          isAlignCenter: true,
          ...(isDrop && {
            leftView: {
              type: 'icon',
              icon: {name: IconNames.arrowsArrowDownRight24, color: 'textAccentVekto'},
            },
          }),
        }),
  ];
};
