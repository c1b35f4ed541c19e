import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const stores = lateModule<Msg, State>('stores', 'smodule');
export const {moduleId, uniqId, id: instanceId} = stores;
