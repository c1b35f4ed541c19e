import {defineModule} from '@lmco/core-runtime';
import {init, update} from './update';

/** Explains why the bank id is needed, and attaches it. */
export const moduleDefinition = defineModule({id: 'olva-loyalty-olva-id-auth', init, update});
