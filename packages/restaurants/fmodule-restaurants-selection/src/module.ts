import {restaurantsSelection} from './ids';
import {init, onDispose, provideEnv, update} from './update';

export const moduleDefinition = restaurantsSelection.define({init, update, onDispose, provideEnv});
