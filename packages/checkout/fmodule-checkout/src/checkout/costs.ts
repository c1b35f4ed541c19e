import type {StateProvider} from '@lmco/core-runtime';
import {selectIsSlotSaving} from '@lmco/fmodule-delivery-dates';
import {selectIsPromocodeChanging} from '@lmco/fmodule-promocodes';
import type {CurrentOrder, CurrentShipment} from '@lmco/smodule-current-order';
import {
  getCurrentShipments,
  getPriceToPay,
  getPromotionDiscount,
  isBankPrice,
} from '@lmco/smodule-current-order';
import {selectIsPaymentToolSavingFromStateProvider} from '@lmco/smodule-payments';
import type {CheckoutState} from './state';

type Sum = 'itemTotal' | 'itemDiscount' | 'deliveryCost' | 'assemblyCost' | 'serviceCharge' | 'bonusDiscount';

/** Roubles, counted in kopecks: fractions would add up to others. */
const add = (shipments: readonly CurrentShipment[], ...sums: readonly Sum[]): number =>
  shipments
    .flatMap(shipment => sums.map(sum => Math.round((shipment[sum] ?? 0) * 100)))
    .reduce((kopecks, sum) => kopecks + sum, 0) / 100;

/** What the order is made of, in roubles. */
export const getCosts = (order: CurrentOrder) => {
  const shipments = getCurrentShipments(order);
  return {
    /** Before the discount, which has a line of its own. */
    goods: add(shipments, 'itemTotal', 'itemDiscount'),
    discount: add(shipments, 'itemDiscount'),
    promotion: getPromotionDiscount(order),
    bonuses: add(shipments, 'bonusDiscount'),
    bankDiscount: isBankPrice(order) ? (order.pricesBank?.itemDiscountTotal ?? 0) : 0,
    assembly: add(shipments, 'assemblyCost'),
    delivery: add(shipments, 'deliveryCost'),
    service: add(shipments, 'serviceCharge'),
    total: getPriceToPay(order),
  };
};

/** The order is about to hear of another hour, way to pay or promo code: its sums may change. */
export const selectIsCountedAnew = (
  {
    deliveryDatesInstanceId,
    promocodesInstanceId,
  }: Pick<CheckoutState, 'deliveryDatesInstanceId' | 'promocodesInstanceId'>,
  provider: StateProvider,
): boolean =>
  selectIsSlotSaving(provider, deliveryDatesInstanceId) ||
  selectIsPromocodeChanging(provider, promocodesInstanceId) ||
  selectIsPaymentToolSavingFromStateProvider(provider);
