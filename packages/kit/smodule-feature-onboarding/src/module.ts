import './handlers';
import {featureOnboarding} from './ids';
import type {State} from './state';
import {init, update} from './update';

export const moduleDefinition = featureOnboarding.define({
  init,
  update,
  selector: ({type, data: {featureFlags, onboardingsMap, featureOnboardings}}: State) => ({
    type,
    data: {featureFlags, onboardingsMap, featureOnboardings},
  }),
});
