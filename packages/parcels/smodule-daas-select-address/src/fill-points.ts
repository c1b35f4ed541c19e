import {e} from '@lmco/core-runtime';
import type {CheckoutOptions, DaasAddress} from './records';

export type FilledPoints = {
  readonly addressFrom?: DaasAddress | undefined;
  readonly addressTo?: DaasAddress | undefined;
  readonly checkoutOptions?: CheckoutOptions | undefined;
};

/** The stepwise flow keeps its points itself; its package handles these. */
export const {fillPoints, forgetPoints} = e.effects(
  {
    fillPoints: e.payload<FilledPoints>(),
    /** Also those of earlier parcels. */
    forgetPoints: e.payload('void'),
  },
  'smodule-daas-select-address',
);
