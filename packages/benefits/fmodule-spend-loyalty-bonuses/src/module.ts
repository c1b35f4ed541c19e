import {defineModule} from '@lmco/core-runtime';
import {init, update} from './update';

/** The bonuses that pay for the order at checkout. The instance ends with the checkout's row. */
export const moduleDefinition = defineModule({id: 'fmodule-spend-loyalty-bonuses', init, update});
