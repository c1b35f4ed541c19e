import type {Campaign} from './campaigns';
import {ECampaign} from './campaigns';
import {effects} from './ids';
import type {UserFeedbackService} from './service';
import {getService} from './service';

/** Asks the customer about what they have just done, if that may be now. */
export const makeStartFeedbackEffect = effects['start-feedback'];
export const makePassiveFeedbackEffect = () => makeStartFeedbackEffect({id: ECampaign.PASSIVE});
export const makePostorderingOpenProfileFeedbackEffect = () =>
  makeStartFeedbackEffect({id: ECampaign.POSTORDERING_OPEN_PROFILE});

/** The same for models. */
export const userFeedbackService: UserFeedbackService = {
  start: (campaign: Campaign) => getService().start(campaign),
};
