import type {ProductScreenParams} from '../params';

export type Flags = {
  readonly params: Omit<ProductScreenParams, 'productId' | 'product'>;
  readonly initialProductId: number | string;
};
