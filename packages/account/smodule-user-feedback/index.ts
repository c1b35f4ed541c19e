export {
  makePassiveFeedbackEffect,
  makePostorderingOpenProfileFeedbackEffect,
  makeStartFeedbackEffect,
  userFeedbackService,
} from './src/api';
export type {UxFeedbackSourceForFilters} from './src/campaigns';
export {createCampaignId, ECampaign, uxFeedbackSourceForFilters} from './src/campaigns';
export type {UserFeedbackService} from './src/service';
export {setupService} from './src/service';
