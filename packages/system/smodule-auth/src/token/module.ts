import {singleModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';
import {init, update} from './update';

export const auth = singleModule<Msg, State>('auth-token', 'smodule');
export const instanceModuleId = auth.id;

export const moduleDefinition = auth.define({init, update});
