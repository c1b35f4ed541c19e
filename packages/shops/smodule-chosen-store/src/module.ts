import './handlers';
import {chosenStore} from './ids';
import {init, update} from './update';

export const moduleDefinition = chosenStore.define({init, update});
