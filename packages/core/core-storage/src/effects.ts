import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

/** The answer to a read. `item` is null if nothing is stored. */
export type StoredText = {readonly item: string | null; readonly key: string};

/** Read and write text in the device's unencrypted storage. The key is used exactly as given. */
export const storageEffects = e.effects(
  {
    getItem: e.payload<{
      readonly key: string;
      readonly resultMsgType: AnswerType<StoredText>;
      /** Reads synchronously if the device can, so that a screen doesn't first render without the value. */
      readonly isNeededForRender?: boolean;
    }>(),
    setItem: e.payload<{
      readonly key: string;
      readonly item: string;
      /**
       * Writes later, when the device is idle or the customer leaves the app. A crash may lose the latest
       * value.
       */
      readonly canWait?: boolean;
    }>(),
    deleteItem: e.payload<{readonly key: string}>(),
  },
  'core-storage',
);

export const makeGetItemEffect = storageEffects.getItem;
export const makeSetItemEffect = storageEffects.setItem;
export const makeDeleteItemEffect = storageEffects.deleteItem;
