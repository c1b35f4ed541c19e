import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import {storyMarks} from '../ids';
import type {StoryDTO} from '../server';
import {MarkSchema} from '../server';
import {type Marks, msgs} from './messages';

export const parseMarks = ({item}: StoredText): Marks =>
  z.readJSON(z.record(z.string(), MarkSchema), item) ?? {};

export const applyMarks = (stories: readonly StoryDTO[], marks: Marks): readonly StoryDTO[] =>
  stories.map(story => {
    const mark = marks[story.id];
    return mark === undefined ? story : {...story, mark};
  });

/** Adds the unsent marks of the device to the server's stories, and sends these marks. */
export const applyUnsentMarks = (
  stories: readonly StoryDTO[],
  stored: StoredText,
): readonly [readonly StoryDTO[], Effects] => {
  const marks = parseMarks(stored);
  return Object.keys(marks).length > 0
    ? [applyMarks(stories, marks), storyMarks.wake(msgs.sendAgain())]
    : [stories, none()];
};
