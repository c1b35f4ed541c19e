import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const cartAdditionalOrders = lateModule<Msg, State>('cart-additional-orders', 'smodule');
