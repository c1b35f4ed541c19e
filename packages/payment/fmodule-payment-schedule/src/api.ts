import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import type {Flags} from './ids';
import {paymentSchedule} from './ids';
import {msgs} from './messages';
import type {OfferAnalytics} from './state';

export const bnplPaymentSchedulePublicApi = {
  /** The caller must dispose the instance. */
  spawnModule: (flags: Flags, resultMsg: AnswerType<SpawnAnswer>): Effects =>
    paymentSchedule.start({flags, resultMsg}),
  /** Reports whether there is an offer, immediately and when the schedule is loaded. */
  subscribeToProductCardBnplOfferAnalyticsParams: (
    moduleId: string,
    resultMsg: AnswerType<OfferAnalytics>,
    instanceId: string,
  ): Effects =>
    paymentSchedule.send(
      msgs.addSubscriberToProductCardBnplOfferAnalyticsParams({moduleId, resultMsg}),
      instanceId,
    ),
};
