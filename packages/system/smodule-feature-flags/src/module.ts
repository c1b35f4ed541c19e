import {featureFlags} from './ids';
import {selectPublicState} from './state';
import {init, provideFlagsEnv, update} from './update';

export const moduleDefinition = featureFlags.define({
  provideEnv: provideFlagsEnv,
  selector: selectPublicState,
  init,
  update,
});
