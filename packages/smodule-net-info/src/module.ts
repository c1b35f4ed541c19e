/*
 * Builds the module's definition; its selector shows other code a single field, `netInfoState`.
 */
import {defineModule} from '@lmco/core-runtime';
import {moduleId, uniqId} from './api';
import {getNetInfoState} from './state';
import {init, update} from './update';

export const moduleDefinition = defineModule({
  id: moduleId,
  uniqId,
  selector: state => ({netInfoState: getNetInfoState(state)}),
  init,
  update,
});
