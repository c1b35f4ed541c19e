import {globalLoader} from './api';
import {init, update} from './update';

export const moduleDefinition = globalLoader.define({
  init,
  update,
});
