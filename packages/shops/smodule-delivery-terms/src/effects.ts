import {e} from '@lmco/core-runtime';

export const effectMsgs = e.effects(
  {subscribeToCart: e.payload('void')},
  '@bundle-delivery-terms/shared-storage-module',
);
