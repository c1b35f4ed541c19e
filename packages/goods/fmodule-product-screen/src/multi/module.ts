import {defineModule} from '@lmco/core-runtime';
import {init, onDispose, update} from './update';

/** A product screen, with all the variants that the customer has looked at on it. */
export const moduleDefinition = defineModule({id: 'fmodule-product-multi-screen', init, update, onDispose});
