import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import type {Flags} from './ids';
import {paymentSchedule} from './ids';
import {msgs} from './messages';
import type {OfferAnalytics} from './state';

export const bnplPaymentSchedulePublicApi = {
  /** Whoever starts it ends it. */
  spawnModule: (flags: Flags, resultMsg: AnswerType<SpawnAnswer>): Effects =>
    paymentSchedule.start({flags, resultMsg}),
  /** Tells whether there is an offer, at once and when it is known. */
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
