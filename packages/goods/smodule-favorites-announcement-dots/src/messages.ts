import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';

export const msgs = m.messages({
  /** What the device has kept since the last start. */
  ANNOUNCEMENT_DOT_VALUE_RECEIVED: m.payload<StoredText>(),
  SET_IS_ANNOUNCEMENT_DOT_VISIBLE: m.payload<boolean>(),
  /** A product is new among the favourites, or no longer there. */
  PRODUCT_CHANGED: m.payload<{readonly sku: string; readonly isIn: boolean}>(),
});
export type Msg = MessageOf<typeof msgs>;
