import {e} from '@lmco/core-runtime';

export const effectsMsg = e.effects(
  {subscribeOnScreenName: e.payload('void')},
  'smodule-feature-onboarding/effects',
);
