import type {Metadata} from '../server';

export type HeaderState =
  | {readonly type: 'LOADING' | 'ERROR'; readonly data: {readonly metadata?: undefined}}
  | {
      readonly type: 'READY';
      readonly data: {
        readonly metadata: Metadata;
        /** Whether the customer has the promo code, which lowers the price of the next order. */
        readonly isPromocodeApplied: boolean;
      };
    };

export const LOADING: HeaderState = {type: 'LOADING', data: {}};
export const ERROR: HeaderState = {type: 'ERROR', data: {}};
