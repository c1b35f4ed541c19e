import {bnpl} from '../ids';
import {bnplInitHandler, bnplUpdateHandler, onDispose} from './update';

export const moduleDefinition = bnpl.define({init: bnplInitHandler, update: bnplUpdateHandler, onDispose});
