import type {Env} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import type {LoaderMsg} from '../index';
import {makeHideAllMsg, makeHideMsg, makeShowMsg} from '../index';
import {msgs} from './messages';
import {init, update} from './update';

const question = {instanceModuleId: 'question'};

it.each([
  ['a request', [makeShowMsg('a')], true],
  ['a request that has ended', [makeShowMsg('a'), makeHideMsg('a')], false],
  ['two requests, one of which has ended', [makeShowMsg('a'), makeShowMsg('b'), makeHideMsg('a')], true],
  ['a request that others try to end', [makeShowMsg('b'), makeHideMsg('a'), makeHideAllMsg('c')], true],
  [
    'a request that showed it twice and has ended',
    [makeShowMsg('a'), makeShowMsg('a'), makeHideMsg('a')],
    false,
  ],
  ['the second request of a chain', [makeShowMsg('a'), makeHideAllMsg('a'), makeShowMsg('a')], true],
  ['a question to the customer during a request', [makeShowMsg('a'), msgs.hideForQuestion(question)], false],
  [
    'the answer to that question',
    [makeShowMsg('a'), msgs.hideForQuestion(question), msgs.showAfterQuestion(question)],
    true,
  ],
] satisfies [string, LoaderMsg[], boolean][])(
  'decides whether the loader is visible after %s',
  (_name, messages, isVisible) => {
    const state = messages.reduce((state, msg: LoaderMsg) => update(msg, state, {} as Env)[0], init()[0]);
    expect(state.visible).toBe(isVisible);
  },
);
