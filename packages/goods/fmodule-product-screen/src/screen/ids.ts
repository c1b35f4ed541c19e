import {multiModule} from '@lmco/core-runtime';
import type {ProductScreenParams} from '../params';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {
  readonly params: Omit<ProductScreenParams, 'productId' | 'product'> & {
    readonly productId: number | string;
    /** The customer came by another variant of the same thing. */
    readonly isFromMultiProductScreen?: boolean;
  };
};

/** One product of one store. */
export const productScreen = multiModule<Msg, State, Flags>('fmodule-product-screen');
