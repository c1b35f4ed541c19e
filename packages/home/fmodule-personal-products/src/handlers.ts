import {regEffect} from '@lmco/core-runtime';
import {ECampaign, userFeedbackService} from '@lmco/smodule-user-feedback';
import {effects} from './messages';

let wasFeedbackRequested = false;

regEffect(effects.askForFeedback, () => {
  if (wasFeedbackRequested) return;
  wasFeedbackRequested = true;
  userFeedbackService.start({id: ECampaign.ADD_PRODUCT_SHELF_GG});
});
