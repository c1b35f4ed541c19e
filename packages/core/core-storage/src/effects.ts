import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

/** What a read answers: null when nothing is stored. */
export type StoredText = {readonly item: string | null; readonly key: string};

/** Texts in the device's plain store, under the very key that is given. */
export const storageEffects = e.effects(
  {
    getItem: e.payload<{
      readonly key: string;
      readonly resultMsgType: AnswerType<StoredText>;
      /** A page is being drawn that needs it: where the device can, it answers before the page shows without it. */
      readonly isForDrawing?: boolean;
    }>(),
    setItem: e.payload<{
      readonly key: string;
      readonly item: string;
      /** A crash may cost the newest text. It is written when the device has time, or when the app is left. */
      readonly canWait?: boolean;
    }>(),
    deleteItem: e.payload<{readonly key: string}>(),
  },
  'core-storage',
);

export const makeGetItemEffect = storageEffects.getItem;
export const makeSetItemEffect = storageEffects.setItem;
export const makeDeleteItemEffect = storageEffects.deleteItem;
