import {defineModule} from '@lmco/core-runtime';
import {init, onDispose, update} from './update';

/** The form in which a customer joins the programme. */
export const moduleDefinition = defineModule({id: 'olva-loyalty-registration', init, update, onDispose});
