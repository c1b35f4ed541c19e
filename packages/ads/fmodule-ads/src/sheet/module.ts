import {adsSheet} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = adsSheet.define({init, update, onDispose});
