import {defineModule} from '@lmco/core-runtime';
import {init, update} from './update';

/** The promo code that is offered to the customer's segment. */
export const moduleDefinition = defineModule({id: 'fmodule-promo-code-segment', init, update});
