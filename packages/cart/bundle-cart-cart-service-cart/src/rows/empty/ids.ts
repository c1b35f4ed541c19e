import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const emptyCart = multiModule<Msg, State>('bundle-cart-empty-cart');
