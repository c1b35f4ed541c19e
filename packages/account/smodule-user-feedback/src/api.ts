import type {Campaign} from './campaigns';
import {ECampaign} from './campaigns';
import {effects} from './ids';
import type {UserFeedbackService} from './service';
import {getService} from './service';

/** Asks for feedback on what the customer has just done, if it is due. */
export const makeStartFeedbackEffect = effects['start-feedback'];
export const makePassiveFeedbackEffect = () => makeStartFeedbackEffect({id: ECampaign.PASSIVE});
export const makePostorderingOpenProfileFeedbackEffect = () =>
  makeStartFeedbackEffect({id: ECampaign.POSTORDERING_OPEN_PROFILE});

/** Lets models start feedback campaigns. */
export const userFeedbackService: UserFeedbackService = {
  start: (campaign: Campaign) => getService().start(campaign),
};
