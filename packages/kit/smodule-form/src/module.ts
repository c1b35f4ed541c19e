import {form} from './api';
import {init, onDispose, update} from './update';

export const moduleDefinition = form.define({
  init,
  update,
  onDispose,
});
