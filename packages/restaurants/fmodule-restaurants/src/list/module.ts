import {restaurantsList} from '../ids';
import {onDispose} from './companions';
import {makeProvideEnv} from './env';
import {selectPublicState} from './selectors';
import {init, update} from './update';

export const moduleDefinition = restaurantsList.define({
  init,
  update,
  onDispose,
  selector: selectPublicState,
  provideEnv: makeProvideEnv,
});
