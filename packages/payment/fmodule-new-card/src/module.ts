import {newCard} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = newCard.define({init, update, onDispose});
