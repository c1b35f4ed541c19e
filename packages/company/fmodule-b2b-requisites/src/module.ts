import {createRequisites} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = createRequisites.define({init, update, onDispose});
