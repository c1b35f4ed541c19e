import {appUpdate} from './api';
import {init, update} from './update';

export const moduleDefinition = appUpdate.define({init, update});
