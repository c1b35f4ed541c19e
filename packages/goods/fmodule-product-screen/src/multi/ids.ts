import {multiModule} from '@lmco/core-runtime';
import type {ProductScreenParams} from '../params';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {
  readonly params: Omit<ProductScreenParams, 'productId' | 'product'>;
  readonly initialProductId: number | string;
};

/** A product screen, with all the variants that the customer has looked at on it. */
export const productMultiScreen = multiModule<Msg, State, Flags>('fmodule-product-multi-screen');
