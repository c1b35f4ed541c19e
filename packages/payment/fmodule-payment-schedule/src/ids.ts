import {multiModule} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {
  readonly product: Product;
  readonly storeId: number;
};

/** Each product screen has its own instance. */
export const paymentSchedule = multiModule<Msg, State, Flags>('fmodule-payment-schedule');
