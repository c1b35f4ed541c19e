import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair, stringifyJSON} from '@lmco/core-runtime';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {extraOf, isNotFoundError, publicHttpApi} from '@lmco/smodule-http';
import {MARKS_KEY} from '../opened';
import {markPath} from '../server';
import type {Marks, Msg, StoryMark} from './messages';
import {msgs} from './messages';
import {parseMarks} from './unsent';

type MarksEnv = Pick<Env, 'id' | 'isAuthorized'>;

const storeMarks = (marks: Marks): Effects => makeSetItemEffect({key: MARKS_KEY, item: stringifyJSON(marks)});

const getRequestId = (storyId: string, {id}: Pick<Env, 'id'>): string => `${id}/${storyId}`;

const send = ({storyId, mark}: StoryMark, env: MarksEnv): Effects =>
  env.isAuthorized
    ? publicHttpApi.put({
        path: markPath(storyId),
        data: {mark},
        requestId: getRequestId(storyId, env),
        waitsForPrevious: true,
        extra: {storyId, mark},
        invoker: {moduleId: env.id, resultMsg: msgs.markResponseReceived.type},
      })
    : none();

const sendAllMarks = (marks: Marks, env: MarksEnv): Update<Marks> =>
  pair(
    marks,
    Object.entries(marks).map(([storyId, mark]) => send({storyId, mark}, env)),
  );

const NONE: Marks = {};

export const init = (): Update<Marks> =>
  pair(NONE, makeGetItemEffect({key: MARKS_KEY, resultMsgType: msgs.storedMarksRead.type}));

/** Stores likes and dislikes until the server has them. */
export const update = makeUpdate<Marks, Msg, MarksEnv>({
  storedMarksRead: (marks, stored, env) => {
    const [all, effects] = sendAllMarks({...parseMarks(stored), ...marks}, env);
    // Marks that were pressed meanwhile have overwritten the stored ones, so all are stored again.
    return pair(all, [marks === NONE ? none() : storeMarks(all), effects]);
  },
  marked: (marks, marked, env) => {
    const now = {...marks, [marked.storyId]: marked.mark};
    return pair(now, [storeMarks(now), send(marked, env)]);
  },
  markResponseReceived: (marks, answer) => {
    const {storyId, mark} = extraOf(answer);
    const isFinal = answer.ok || isNotFoundError(answer.error);
    if (!isFinal || marks[storyId] !== mark) return next(marks);
    const {[storyId]: _, ...others} = marks;
    return pair(others, storeMarks(others));
  },
  sendAgain: (marks, _, env) => sendAllMarks(marks, env),
  // Otherwise waiting requests would be sent for the next customer.
  customerSignedOut: (marks, _, env) =>
    pair(
      NONE,
      Object.keys(marks).map(storyId => publicHttpApi.abort(getRequestId(storyId, env))),
    ),
});
