import {regEffect} from '@lmco/core-runtime';
import {ECampaign, userFeedbackService} from '@lmco/smodule-user-feedback';
import {effects} from './messages';

let isAsked = false;

regEffect(effects.askForFeedback, () => {
  if (isAsked) return;
  isAsked = true;
  userFeedbackService.start({id: ECampaign.ADD_PRODUCT_SHELF_GG});
});
