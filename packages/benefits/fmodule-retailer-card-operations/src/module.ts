import {cardOperations} from './ids';
import {init, update} from './update';

export const moduleDefinition = cardOperations.define({init, update});
