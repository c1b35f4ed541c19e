import {asModuleId} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import {MARKS_KEY} from '../opened';
import type {Marks, Msg} from './messages';
import {msgs} from './messages';
import {update} from './update';

const walk = (marks: Marks, message: Msg, isAuthorized = true) => {
  const [after, effects] = update(message, marks, {id: asModuleId('marks'), isAuthorized});
  return {marks: after, effects: JSON.stringify(effects)};
};
const like = {storyId: 'tea', mark: 'like'} as const;
const dislike = {storyId: 'tea', mark: 'dislike'} as const;

it('sends a mark until the server has it, and always the latest one', () => {
  const {marks} = walk({}, msgs.marked(like));
  expect(walk(marks, msgs.markResponseReceived(makeErrorAnswer(0, {}, like))).marks).toEqual({tea: 'like'});
  const changed = walk(marks, msgs.marked(dislike)).marks;
  expect(walk(changed, msgs.markResponseReceived(makeAnswer(undefined, like))).marks).toEqual({
    tea: 'dislike',
  });
  expect(walk(changed, msgs.sendAgain()).effects).toContain('"mark":"dislike"');
  expect(walk(changed, msgs.markResponseReceived(makeAnswer(undefined, dislike))).marks).toEqual({});
});

it('sends the remaining marks after a restart, except those that were changed since', () => {
  const item = '{"tea":"like","pie":null}';
  const {marks, effects} = walk({tea: 'dislike'}, msgs.storedMarksRead({key: MARKS_KEY, item}));
  expect(marks).toEqual({tea: 'dislike', pie: null});
  expect(effects).toContain('stories/pie/mark');
  expect(walk({}, msgs.storedMarksRead({key: MARKS_KEY, item: '{"tea":"love"}'})).marks).toEqual({});
});

it('keeps a guest’s mark on the device', () => {
  const {marks, effects} = walk({}, msgs.marked(like), false);
  expect(marks).toEqual({tea: 'like'});
  expect(effects).toContain(MARKS_KEY);
  expect(effects).not.toContain('stories/tea/mark');
});
