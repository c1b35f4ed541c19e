import {singleModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';
import {init, update} from './update';

export const userInfoModule = singleModule<Msg, State>('smodule-user-info', 'smodule');
export const instanceModuleId = userInfoModule.id;
export const moduleId = userInfoModule.moduleId;

export const moduleDefinition = userInfoModule.define({init, update});
