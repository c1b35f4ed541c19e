import {appConfig} from './api';
import {init, update} from './update';

export const moduleDefinition = appConfig.define({init, update});
