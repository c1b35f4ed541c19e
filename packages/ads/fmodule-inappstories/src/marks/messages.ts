import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Mark} from '../server';

export type StoryMark = {readonly storyId: string; readonly mark: Mark};

export const msgs = m.messages({
  storedMarksRead: m.payload<StoredText>(),
  marked: m.payload<StoryMark>(),
  markResponseReceived: m.payload<HttpAnswer<unknown, StoryMark>>(),
  /** The customer looks at stories, which is a good time to send marks that the server doesn't have yet. */
  sendAgain: m.payload('void'),
  customerSignedOut: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** Marks by story id that the server doesn't have yet. Those of a guest stay on the device. */
export type Marks = Readonly<Record<string, Mark>>;
