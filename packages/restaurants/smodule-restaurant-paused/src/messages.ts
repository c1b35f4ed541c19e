import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {TermsAnswer} from '@lmco/smodule-delivery-terms';
import type {PausedRequest} from './types';

export const msgs = m.messages({
  showRestaurantPausedModal: m.payload<PausedRequest>(),
  continuePress: m.payload<PausedRequest>(),
  goBack: m.payload('void'),
  toRestaurantsList: m.payload('void'),
  setViewedRestaurantId: m.payload<string>(),
  refreshStoreConditionsResult: m.payload<TermsAnswer | undefined>(),
});
export type Msg = MessageOf<typeof msgs>;
