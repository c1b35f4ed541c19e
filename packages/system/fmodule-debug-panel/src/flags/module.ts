import {defineModule, envWith} from '@lmco/core-runtime';
import {init, update} from './update';

const SEARCH_DELAY_MS = 300;

export const moduleDefinition = defineModule({
  id: 'fmodule-debug-panel/ab',
  provideEnv: envWith({searchDelay: SEARCH_DELAY_MS}),
  init,
  update,
});
