import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const extendedCart = lateModule<Msg, State>('cart-api', 'smodule');
export const instanceId = extendedCart.id;
