import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Mark, StoriesAnswer} from '../server';

export const msgs = m.messages({
  storyLoaded: m.payload<HttpAnswer<StoriesAnswer>>(),
  marksRead: m.payload<StoredText>(),
  tapRetry: m.payload('void'),
  /** The image of the slide has loaded or failed. */
  slideImageEnded: m.payload<{readonly id: string}>(),
  /** The video has started. The slide stays as long as the video lasts. */
  videoStarted: m.payload<{readonly id: string; readonly lengthMs: number}>(),
  slideTimeEnded: m.payload('void'),
  slideHeld: m.payload('void'),
  slideReleased: m.payload('void'),
  /** The customer uses a keyboard or has reduced motion, so the slides don't change by themselves. */
  autoplayTurnedOff: m.payload('void'),
  tapNext: m.payload('void'),
  tapBack: m.payload('void'),
  storySwiped: m.payload<1 | -1>(),
  tapMark: m.payload<NonNullable<Mark>>(),
  tapButton: m.payload('void'),
  tapClose: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
