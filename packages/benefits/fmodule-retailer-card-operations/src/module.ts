import {defineModule} from '@lmco/core-runtime';
import {init, update} from './update';

/** Adds or removes the card of one retailer, and holds the customer's status in its programme. */
export const moduleDefinition = defineModule({id: 'fmodule-retailer-card-operations', init, update});
