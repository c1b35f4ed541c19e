import './handlers';
import {provideEnv} from './env';
import {storeScreen} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = storeScreen.define({init, update, onDispose, provideEnv});
