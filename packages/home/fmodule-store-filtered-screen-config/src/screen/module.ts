/*
 * Joins the screen's start, updates and cleanup into one module.
 */
import {defineModule} from '@lmco/core-runtime';
import {init, onDispose, update} from './update';

export const moduleDefinition = defineModule({
  id: 'fmodule-store-filtered-screen-config',
  init,
  update,
  onDispose,
});
