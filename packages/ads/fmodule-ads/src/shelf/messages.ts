import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {AdsAnswer} from '@lmco/smodule-ads-root';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AdsTerms} from '../flags';
import type {ShelfCreative} from './server';

// The first three are those of every placement: hosts needn't know what theirs shows.
export const msgs = m.messages({
  receiveResponse: m.payload<HttpAnswer<AdsAnswer<ShelfCreative>>>(),
  refresh: m.payload<AdsTerms | undefined>(),
  isOnScreenChanged: m.payload<boolean>(),

  /** So many cards from the first on have come into sight. */
  cardsSeen: m.payload<number>(),
  // By its place, from 0.
  cardPressed: m.payload<number>(),
  plusPressed: m.payload<number>(),
  /** The title, or the banner under it. */
  headPressed: m.payload<{readonly isBannerClicked: boolean}>(),
  markerPressed: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
