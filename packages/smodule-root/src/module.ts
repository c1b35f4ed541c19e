/*
 * Puts the root module together from its ids, environment, selector, `init` and `update`.
 */
import {defineModule} from '@lmco/core-runtime';
import {provideRootEnv} from './env';
import {moduleId, uniqId} from './ids';
import {selector} from './state';
import {init, update} from './update';

export const moduleDefinition = defineModule({
  id: moduleId,
  uniqId,
  provideEnv: provideRootEnv,
  selector,
  init,
  update,
});
