import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';

export const msgs = m.messages({
  /** The value that was stored before the start. */
  ANNOUNCEMENT_DOT_VALUE_RECEIVED: m.payload<StoredText>(),
  SET_IS_ANNOUNCEMENT_DOT_VISIBLE: m.payload<boolean>(),
  /** A product was added to the favourites or removed from them. */
  PRODUCT_CHANGED: m.payload<{readonly sku: string; readonly isIn: boolean}>(),
});
export type Msg = MessageOf<typeof msgs>;
