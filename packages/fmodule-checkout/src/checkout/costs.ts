import type {StateProvider} from '@lmco/core-runtime';
import {selectIsSlotSaving} from '@lmco/fmodule-delivery-dates';
import type {CurrentOrder, CurrentShipment} from '@lmco/smodule-current-order';
import {getCurrentShipments} from '@lmco/smodule-current-order';
import {selectIsPaymentToolSavingFromStateProvider} from '@lmco/smodule-payments';
import type {CheckoutState} from './state';

type Sum = 'itemTotal' | 'itemDiscount' | 'deliveryCost' | 'assemblyCost' | 'serviceCharge';

/** Roubles, counted in kopecks: fractions would add up to others. */
const add = (shipments: readonly CurrentShipment[], ...sums: readonly Sum[]): number =>
  shipments
    .flatMap(shipment => sums.map(sum => Math.round((shipment[sum] ?? 0) * 100)))
    .reduce((kopecks, sum) => kopecks + sum, 0) / 100;

const BANK = 'bank';

/** With the card of a partner bank the order may cost less. */
export const isBankPrice = (order: CurrentOrder | null | undefined): boolean => order?.priceVariant === BANK;

/** What the button takes and what the sums come to: one and the same. */
export const getPriceToPay = (order: CurrentOrder | null | undefined): number =>
  (isBankPrice(order) ? order?.pricesBank?.total : undefined) ?? order?.total ?? 0;

/** What the order is made of, in roubles. */
export const getCosts = (order: CurrentOrder) => {
  const shipments = getCurrentShipments(order);
  return {
    /** Before the discount, which has a line of its own. */
    goods: add(shipments, 'itemTotal', 'itemDiscount'),
    discount: add(shipments, 'itemDiscount'),
    bankDiscount: isBankPrice(order) ? (order.pricesBank?.itemDiscountTotal ?? 0) : 0,
    assembly: add(shipments, 'assemblyCost'),
    delivery: add(shipments, 'deliveryCost'),
    service: add(shipments, 'serviceCharge'),
    total: getPriceToPay(order),
  };
};

/** The order is about to hear of another hour or way to pay: its sums may change. */
export const selectIsCountedAnew = (
  {deliveryDatesInstanceId}: Pick<CheckoutState, 'deliveryDatesInstanceId'>,
  provider: StateProvider,
): boolean =>
  selectIsSlotSaving(provider, deliveryDatesInstanceId) ||
  selectIsPaymentToolSavingFromStateProvider(provider);
