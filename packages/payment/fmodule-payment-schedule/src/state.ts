import type {AnswerType} from '@lmco/core-runtime';
import {sumRoubles} from '@lmco/core-utils';
import type {PaymentSchedule} from './server';
import {t} from './texts';

/** What the analytics of a product screen reports about the offer. */
export type OfferAnalytics = {
  readonly hasPaymentScheduleResult: boolean;
  readonly hasBnplBanner: boolean;
};

export type Subscriber = {readonly moduleId: string; readonly resultMsg: AnswerType<OfferAnalytics>};

export type State = {
  readonly data: {
    /**
     * The product can't be paid in instalments: its store doesn't offer them, or the product is too cheap.
     */
    readonly isDisabled: boolean;
    readonly productSku: string;
    /** `undefined` until the response arrives. Empty if there is no schedule. */
    readonly schedule: PaymentSchedule | undefined;
    readonly subscribers: readonly Subscriber[];
  };
};

const describeSchedule = (schedule: PaymentSchedule | undefined) => {
  const [now, ...later] = (schedule ?? []).map(({amount}) => amount);
  if (now === undefined || later.length === 0) return undefined;
  return {
    title: t('bnpl.paymentSchedule.now', {price: now}),
    subtitle: t('bnpl.paymentSchedule.later', {price: sumRoubles(later)}),
  };
};

export const selectProductCardBnplOfferState = ({data}: State) => ({
  isDisabled: data.isDisabled,
  isLoading: !data.isDisabled && data.schedule === undefined,
  bnplInfo: describeSchedule(data.schedule),
  productSku: data.productSku,
});
export type OfferState = ReturnType<typeof selectProductCardBnplOfferState>;

export const selectProductCardBnplOfferAnalyticsParams = (state: State): OfferAnalytics => ({
  hasPaymentScheduleResult: state.data.schedule !== undefined,
  hasBnplBanner: !state.data.isDisabled && describeSchedule(state.data.schedule) !== undefined,
});
