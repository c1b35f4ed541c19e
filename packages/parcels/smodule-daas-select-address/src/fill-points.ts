import {e} from '@lmco/core-runtime';
import type {CheckoutOptions, DaasAddress} from './records';

export type FilledPoints = {
  readonly addressFrom?: DaasAddress | undefined;
  readonly addressTo?: DaasAddress | undefined;
  readonly checkoutOptions?: CheckoutOptions | undefined;
};

/** The stepwise flow stores its points in `bundle-daas`, which also handles these effects. */
export const {fillPoints, clearPoints} = e.effects(
  {
    fillPoints: e.payload<FilledPoints>(),
    /** Also deletes the recent addresses of earlier parcels. */
    clearPoints: e.payload('void'),
  },
  'smodule-daas-select-address',
);
