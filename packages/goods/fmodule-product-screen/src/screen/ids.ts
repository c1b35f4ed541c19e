import {multiModule} from '@lmco/core-runtime';
import type {ProductScreenParams} from '../params';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {
  readonly params: Omit<ProductScreenParams, 'productId' | 'product'> & {
    readonly productId: number | string;
    /** Whether the customer came from another variant of the same product. */
    readonly isFromMultiProductScreen?: boolean;
  };
};

/** One product of one store. */
export const productScreen = multiModule<Msg, State, Flags>('fmodule-product-screen');
