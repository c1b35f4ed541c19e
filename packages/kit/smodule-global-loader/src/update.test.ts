import type {Env} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import type {LoaderMsg} from '../index';
import {makeHideAllMsg, makeHideMsg, makeShowMsg} from '../index';
import {msgs} from './messages';
import {init, update} from './update';

const question = {instanceModuleId: 'question'};

it.each([
  ['by a request', [makeShowMsg('a')], true],
  ['until it has ended', [makeShowMsg('a'), makeHideMsg('a')], false],
  ['by another one', [makeShowMsg('a'), makeShowMsg('b'), makeHideMsg('a')], true],
  ['by one that others try to end', [makeShowMsg('b'), makeHideMsg('a'), makeHideAllMsg('c')], true],
  ['once, however often it was asked for', [makeShowMsg('a'), makeShowMsg('a'), makeHideMsg('a')], false],
  ['through a chain of requests', [makeShowMsg('a'), makeHideAllMsg('a'), makeShowMsg('a')], true],
  ['by nobody while the customer is asked', [makeShowMsg('a'), msgs.hideForQuestion(question)], false],
  [
    'again after the answer',
    [makeShowMsg('a'), msgs.hideForQuestion(question), msgs.showAfterQuestion(question)],
    true,
  ],
] satisfies [string, LoaderMsg[], boolean][])('is held %s', (_name, messages, isVisible) => {
  const state = messages.reduce((state, msg: LoaderMsg) => update(msg, state, {} as Env)[0], init()[0]);
  expect(state.visible).toBe(isVisible);
});
