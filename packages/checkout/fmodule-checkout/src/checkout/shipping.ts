import type {Effects, StateProvider, Update} from '@lmco/core-runtime';
import {next, none} from '@lmco/core-runtime';
import type {FullShippingRatesAnswer, ShippingRate} from '@lmco/fmodule-delivery-dates';
import {daysUntil, FullShippingRatesResponseSchema, withZone} from '@lmco/fmodule-delivery-dates';
import {
  getCurrentOrderFromEnv,
  getCurrentOrderFromStateProvider,
  getOrderShipmentNumber,
  hasRTEShipment,
} from '@lmco/smodule-current-order';
import {getFormFieldFromStateProvider} from '@lmco/smodule-form';
import type {HttpAnswer} from '@lmco/smodule-http';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import type {CheckoutEnv} from './env';
import {msgs} from './messages';
import type {CheckoutState} from './state';

/** A time slot that can be chosen. */
type Slot = ShippingRate & {readonly id: number};

type Loaded = {
  readonly isFirstLoading: boolean;
  readonly datesFormatted: readonly Slot[];
  readonly availableDays: readonly string[];
};
/** The time slots, if the checkout loads them itself instead of the delivery dates module. */
export type ShippingData =
  | {readonly type: 'Loading' | 'Error'; readonly data: {readonly isFirstLoading: boolean}}
  | {readonly type: 'Loaded'; readonly data: Loaded};

export const makeRequestShippingRates = (env: CheckoutEnv): Effects => {
  const shipmentNumber = getOrderShipmentNumber(getCurrentOrderFromEnv(env));
  return shipmentNumber
    ? [
        publicHttpApi.get({
          path: Paths.checkout.FullShippingRates(shipmentNumber),
          schema: FullShippingRatesResponseSchema,
          invoker: {moduleId: env.id, resultMsg: msgs.SHIPPING_RATES_RECEIVED_MSG.type},
        }),
      ]
    : none();
};

export const handleShippingRates = (
  state: CheckoutState,
  answer: HttpAnswer<FullShippingRatesAnswer>,
): Update<CheckoutState> => {
  const read = readAnswer(answer);
  const isFirstLoading = false;
  if (!read.ok) return next({...state, shippingData: {type: 'Error', data: {isFirstLoading}}});
  const {meta, shippingRates} = read.success;
  const datesFormatted = shippingRates.map(rate => ({...rate, id: rate.deliveryWindow.id}));
  const data = {isFirstLoading, datesFormatted, availableDays: meta.availableDays};
  return next({...state, shippingData: {type: 'Loaded', data}});
};

export const selectDeliveryDateState = (
  {formInstanceId, shippingData}: CheckoutState,
  provider: StateProvider,
  now = new Date(),
) => {
  const field = getFormFieldFromStateProvider<number>(formInstanceId, provider, 'deliveryWindows');
  const windowId = field?.value ?? null;
  const loaded = shippingData.type === 'Loaded' ? shippingData.data : undefined;
  return {
    activeSlot: windowId === null ? null : (loaded?.datesFormatted.find(({id}) => id === windowId) ?? null),
    isError: Boolean(field?.errorMsg) && windowId !== null,
    shippingData: loaded,
    isShippingDataFirstLoading: shippingData.data.isFirstLoading,
    isNoDeliveryToday:
      loaded !== undefined &&
      !loaded.availableDays.some(day => daysUntil(withZone(day, loaded.datesFormatted), now) === 0),
    areIntervalsAvailable: loaded !== undefined && loaded.availableDays.length > 0,
    shouldSkipAnotherDay:
      loaded !== undefined &&
      loaded.datesFormatted.length <= 1 &&
      hasRTEShipment(getCurrentOrderFromStateProvider(provider)),
  };
};
