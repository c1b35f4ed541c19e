import {snackbar} from './api';
import {init, update} from './update';

export const moduleDefinition = snackbar.define({
  init,
  update,
});
