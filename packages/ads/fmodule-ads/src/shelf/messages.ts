import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {AdsAnswer} from '@lmco/smodule-ads-root';
import type {BadgesUpdate} from '@lmco/smodule-badges';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AdsTerms} from '../flags';
import type {ShelfCreative} from './server';

/** Parts of the shelf that lead to all advertised products. `Cursor` is what analytics calls the arrow. */
export type HeaderPart = 'Logo' | 'Title' | 'Cursor' | 'Banner' | 'More';

export type AnimationMoment = 'Rendered' | 'Viewed';

// The first three are the same as in the module for other ads, so callers don't need to know the kind of
// their placement.
export const msgs = m.messages({
  receiveResponse: m.payload<HttpAnswer<AdsAnswer<ShelfCreative>>>(),
  refresh: m.payload<AdsTerms | undefined>(),
  isOnScreenChanged: m.payload<boolean>(),

  /** Number of cards, from the first one on, that were visible. */
  cardsSeen: m.payload<number>(),
  // The payload is the index of the card.
  cardPressed: m.payload<number>(),
  plusPressed: m.payload<number>(),
  headerPressed: m.payload<HeaderPart>(),
  markerPressed: m.payload('void'),
  /** The animation over the shelf has started or ended. */
  animationProgressed: m.payload<AnimationMoment>(),

  badgesSpawned: m.payload<SpawnAnswer>(),
  badgesChanged: m.payload<BadgesUpdate>(),
});
export type Msg = MessageOf<typeof msgs>;
