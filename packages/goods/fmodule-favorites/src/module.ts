import {favoritesScreen} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = favoritesScreen.define({init, update, onDispose});
