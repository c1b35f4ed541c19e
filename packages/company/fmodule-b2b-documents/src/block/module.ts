import {defineModule} from '@lmco/core-runtime';
import {init, update} from './update';

/** The documents of one order that was placed for a company. */
export const moduleDefinition = defineModule({id: 'b2b-post-order-documents', init, update});
