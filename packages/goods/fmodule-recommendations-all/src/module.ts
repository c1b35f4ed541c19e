import {recommendationsAll} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = recommendationsAll.define({init, update, onDispose});
