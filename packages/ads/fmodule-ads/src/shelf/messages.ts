import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {AdsAnswer} from '@lmco/smodule-ads-root';
import type {BadgesNews} from '@lmco/smodule-badges';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AdsTerms} from '../flags';
import type {ShelfCreative} from './server';

/** Each leads to all that is advertised. The arrow is what analytics call a cursor. */
export type HeadPart = 'Logo' | 'Title' | 'Cursor' | 'Banner' | 'More';

export type AnimationMoment = 'Rendered' | 'Viewed';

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
  headPressed: m.payload<HeadPart>(),
  markerPressed: m.payload('void'),
  /** The drawing over the shelf has begun, or is over. */
  animationMoved: m.payload<AnimationMoment>(),

  badgesSpawned: m.payload<SpawnAnswer>(),
  badgesChanged: m.payload<BadgesNews>(),
});
export type Msg = MessageOf<typeof msgs>;
