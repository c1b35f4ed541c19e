import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

export const effectMsgs = e.effects(
  {
    refetchExtendedCart: e.payload('void'),
    /** Once the page that shows it has slid away. */
    endForm: e.payload<{readonly formInstanceId: string}>(),
    findCart: e.payload<{
      readonly storeId: number;
      readonly resultMsg: AnswerType<{readonly clusterId?: string | undefined}>;
    }>(),
  },
  'bundle-checkout/checkout-handlers',
);
