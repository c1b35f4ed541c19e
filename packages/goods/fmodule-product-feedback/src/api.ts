import type {AnswerType, Effect, SpawnAnswer} from '@lmco/core-runtime';
import type {Flags} from './common-state';
import {productFeedback} from './ids';
import type {ActualFeedbackMsg, CanPostFeedbackMsg, FormOpening} from './messages';
import {
  actualFeedbackMsgs,
  canPostFeedbackMsgs,
  createFeedbackMsgs,
  deleteFeedbackMsgs,
  makeCreateFeedbackMsg,
  msgs,
} from './messages';
import type {CanPostFeedback} from './server';

const sendEligibilityMsg = (subMsg: CanPostFeedbackMsg, instanceId: string): Effect =>
  productFeedback.send(msgs.CAN_POST_FEEDBACK_MSG({subMsg}), instanceId);
const sendOwnReviewMsg = (subMsg: ActualFeedbackMsg, instanceId: string): Effect =>
  productFeedback.send(msgs.ACTUAL_FEEDBACK_MSG({subMsg}), instanceId);

/** For modules that show a product. `instanceId` is the instance that belongs to this product. */
export const productFeedbackPublicApi = {
  spawnModule: (flags: Flags, resultMsg: AnswerType<SpawnAnswer>): Effect =>
    productFeedback.start({flags, resultMsg}),
  /** Notifies the subscriber whether the customer may write a review, now and after every change. */
  subscribeToCanPostFeedback: (
    moduleId: string,
    resultMsg: AnswerType<CanPostFeedback>,
    instanceId: string,
  ): Effect => sendEligibilityMsg(canPostFeedbackMsgs.ADD_SUBSCRIBER({moduleId, resultMsg}), instanceId),
  loadCanPostFeedback: (instanceId: string): Effect =>
    sendEligibilityMsg(canPostFeedbackMsgs.START_LOADING(), instanceId),
  refreshCanPostFeedback: (instanceId: string): Effect =>
    sendEligibilityMsg(canPostFeedbackMsgs.REFRESH(), instanceId),
  loadActualFeedback: (instanceId: string): Effect =>
    sendOwnReviewMsg(actualFeedbackMsgs.START_LOADING(), instanceId),
  refreshActualFeedback: (instanceId: string): Effect =>
    sendOwnReviewMsg(actualFeedbackMsgs.REFRESH(), instanceId),
  deleteFeedback: (instanceId: string, feedbackId: string): Effect =>
    productFeedback.send(
      msgs.DELETE_FEEDBACK_MSG({subMsg: deleteFeedbackMsgs.START_DELETE_FEEDBACK({feedbackId})}),
      instanceId,
    ),
  openForm: (instanceId: string, opening: FormOpening): Effect =>
    productFeedback.send(makeCreateFeedbackMsg(createFeedbackMsgs.OPEN_FEEDBACK_FORM(opening)), instanceId),
  openAllReviews: (instanceId: string): Effect => productFeedback.send(msgs.openAllReviews(), instanceId),
};
