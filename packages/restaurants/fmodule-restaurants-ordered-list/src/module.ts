import {orderedList} from './ids';
import {init, makeProvideEnv, onDispose, update} from './update';

export const moduleDefinition = orderedList.define({init, update, onDispose, provideEnv: makeProvideEnv});
