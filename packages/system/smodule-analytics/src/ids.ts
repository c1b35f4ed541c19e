import {singleModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const analytics = singleModule<Msg, State>('analytics', 'smodule');
export const instanceModuleId = analytics.id;
export const moduleId = analytics.moduleId;
export const uniqId = analytics.uniqId;
