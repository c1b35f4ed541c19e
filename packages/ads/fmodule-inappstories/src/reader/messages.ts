import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {StoriesAnswer} from '../server';

export const msgs = m.messages({
  storyLoaded: m.payload<HttpAnswer<StoriesAnswer>>(),
  tapRetry: m.payload('void'),
  /** Its picture is there, or won't come. */
  slideShown: m.payload<{readonly id: string}>(),
  timeIsUp: m.payload('void'),
  held: m.payload('void'),
  released: m.payload('void'),
  /** Who uses keys, or asked for less movement, turns the pages alone. */
  calmed: m.payload('void'),
  tapNext: m.payload('void'),
  tapBack: m.payload('void'),
  storyTurned: m.payload<1 | -1>(),
  tapButton: m.payload('void'),
  tapClose: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
