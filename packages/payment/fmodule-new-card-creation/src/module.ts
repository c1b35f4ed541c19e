import './crypto/handlers';
import {cardCreation} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = cardCreation.define({init, update, onDispose});
