import type {AnswerType, Effects, Result} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes, stringifyJSON} from '@lmco/core-runtime';
import {format} from '@lmco/core-utils';
import type {ShippingRate, ShippingRatesAnswer} from '@lmco/fmodule-delivery-dates';
import {
  convertShippingRateToDeliverySlot,
  dayOfWindow,
  describeDay,
  getDeliveryPrice,
  ShippingRateHttpResponseSchema,
  withZone,
} from '@lmco/fmodule-delivery-dates';
import type {HttpAnswer} from '@lmco/smodule-http';
import {convertToResponseError, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {rateTexts} from './texts';

/** "2026-12-24" */
export const DATE_WITHOUT_TIMEZONE_LENGTH = 10;

export type AvailableDay = {readonly day: string; readonly formattedDay: string};

/** A time slot that a placed order can be moved to. */
export type OfferedRate = {
  readonly day: string;
  readonly startsAt: string;
  readonly endsAt: string;
  readonly deliveryWindowId: number;
  readonly shippingMethod: ShippingRate['deliveryWindow']['kind'];
  /** "завтра, 18:00–20:00" */
  readonly humanValue: string;
  readonly time: string;
  /** Only the delivery, because the work in the store is already paid. */
  readonly totalCost: number;
  /** How much more it costs than the current time slot. */
  readonly diff: number;
  readonly isBoost: boolean;
};

/** The module that changes the order. It sends a request and waits for the response. */
type Requester = {
  readonly id: string;
  getCb<Data = unknown>(question: string): AnswerType<Data>;
  execCb<Data>(resultMsg: AnswerType<Data>, effects: Effects): Promise<Data>;
};

export const convertAvailableDays = ({meta, shippingRates}: ShippingRatesAnswer): readonly AvailableDay[] =>
  meta.availableDays.map(day => ({
    day,
    formattedDay: describeDay(withZone(day, shippingRates), new Date()),
  }));

export const convertGetShippingRateResponse = (
  currentTotalValue: number,
  {meta, shippingRates}: ShippingRatesAnswer,
): readonly OfferedRate[] =>
  shippingRates.map(rate => {
    const {deliveryWindow, isBoost} = rate;
    const totalCost = getDeliveryPrice(rate);
    const {date, time} = convertShippingRateToDeliverySlot(rate);
    return {
      day: dayOfWindow(deliveryWindow, meta.availableDays),
      startsAt: deliveryWindow.startsAt,
      endsAt: deliveryWindow.endsAt,
      deliveryWindowId: deliveryWindow.id,
      shippingMethod: deliveryWindow.kind,
      humanValue: `${date}, ${time}`,
      time,
      totalCost,
      diff: totalCost - currentTotalValue,
      isBoost,
    };
  });

/** A string already names its day. A `Date` is converted in the time zone of the phone, not in UTC. */
const toDay = (day: string | Date): string =>
  typeof day === 'string' ? day.slice(0, DATE_WITHOUT_TIMEZONE_LENGTH) : format(day, 'yyyy-MM-dd');

/** Creates the requests for changing the time slot of a placed order. */
export const makeHttpHandlers = (module: Requester) => ({
  checkChangeShippingRatesAvalibility: async (
    shipmentNumber: string,
  ): Promise<Result<true, {readonly errorText: string}>> => {
    const resultMsg = module.getCb<HttpAnswer>('checkAvailability');
    const answer = await module.execCb(
      resultMsg,
      publicHttpApi.post({
        path: Paths.PostOrdering.CheckChangeShippingRateAvailability(shipmentNumber),
        body: stringifyJSON({attributeGroups: ['delivery_window']}),
        invoker: {moduleId: module.id, resultMsg},
      }),
    );
    if (answer.ok) return makeSucRes(true);
    const {humanMessage} = convertToResponseError(answer.error);
    return makeErrRes({errorText: humanMessage || rateTexts('somethingWrong')});
  },

  fetchShippingRates: async (
    shipmentNumber: string,
    day: string | Date,
    currentTotalValue: number,
  ): Promise<
    Result<{readonly availableDays: readonly AvailableDay[]; readonly rates: readonly OfferedRate[]}, Error>
  > => {
    const resultMsg = module.getCb<HttpAnswer<ShippingRatesAnswer>>('shippingRates');
    const answer = await module.execCb(
      resultMsg,
      publicHttpApi.get({
        path: Paths.PostOrdering.ShippingRates(shipmentNumber, toDay(day)),
        schema: ShippingRateHttpResponseSchema,
        invoker: {moduleId: module.id, resultMsg},
      }),
    );
    const read = readAnswer(answer);
    return read.ok
      ? makeSucRes({
          availableDays: convertAvailableDays(read.success),
          rates: convertGetShippingRateResponse(currentTotalValue, read.success),
        })
      : makeErrRes(read.error);
  },
});
