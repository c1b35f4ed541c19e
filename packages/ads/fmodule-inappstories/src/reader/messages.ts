import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Mark, StoriesAnswer} from '../server';

export const msgs = m.messages({
  storyLoaded: m.payload<HttpAnswer<StoriesAnswer>>(),
  marksRead: m.payload<StoredText>(),
  tapRetry: m.payload('void'),
  /** Its picture is there, or won't come. */
  slideShown: m.payload<{readonly id: string}>(),
  /** A slide is as long as its film. */
  filmBegan: m.payload<{readonly id: string; readonly lengthMs: number}>(),
  timeIsUp: m.payload('void'),
  held: m.payload('void'),
  released: m.payload('void'),
  /** Who uses keys, or asked for less movement, turns the pages alone. */
  calmed: m.payload('void'),
  tapNext: m.payload('void'),
  tapBack: m.payload('void'),
  storyTurned: m.payload<1 | -1>(),
  tapMark: m.payload<NonNullable<Mark>>(),
  tapButton: m.payload('void'),
  tapClose: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
