import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Mark} from '../server';

export type MarkOfStory = {readonly storyId: string; readonly mark: Mark};

export const msgs = m.messages({
  stored: m.payload<StoredText>(),
  marked: m.payload<MarkOfStory>(),
  answered: m.payload<HttpAnswer<unknown, MarkOfStory>>(),
  /** Somebody looks at stories: a good time for what the service doesn't know yet. */
  sendAgain: m.payload('void'),
  customerLeft: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** By the ids of stories: what has been pressed here and hasn't reached the service. A guest's stays on the phone. */
export type Marks = Readonly<Record<string, Mark>>;
