import './handlers';
import {inAppStories} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = inAppStories.define({init, update, onDispose});
