import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const currentOrder = lateModule<Msg, State>('current_order', 'current_order');
export const instId = currentOrder.id;
