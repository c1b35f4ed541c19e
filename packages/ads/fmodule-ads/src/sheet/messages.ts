import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {AdsAnswer} from '@lmco/smodule-ads-root';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {SheetCreative} from './server';

export const msgs = m.messages({
  lastSheetViewTimestampReceived: m.payload<StoredText>(),
  responseReceived: m.payload<HttpAnswer<AdsAnswer<SheetCreative>>>(),
  /** The screen has the focus again, so the bottom sheet requests to open. */
  open: m.payload('void'),
  popUpAllowed: m.payload('void'),
  close: m.payload('void'),
  actionButtonPressed: m.payload('void'),
  /** The banner was pressed. */
  shelfPressed: m.payload('void'),
  /** The revealed promo code was pressed, to copy it. */
  promoCodePressed: m.payload('void'),
  markerPressed: m.payload('void'),
  shelfSpawned: m.payload<SpawnAnswer>(),
  bottomSheetViewed: m.payload('void'),
  triggerClicked: m.payload('void'),
  triggerViewed: m.payload('void'),
  triggerAnimationFinished: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
