import {provideRootEnv} from './env';
import {rootModule} from './ids';
import {selector} from './state';
import {init, update} from './update';

export const moduleDefinition = rootModule.define({
  provideEnv: provideRootEnv,
  selector,
  init,
  update,
});
