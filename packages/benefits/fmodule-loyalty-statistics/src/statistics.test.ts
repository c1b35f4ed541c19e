import type {Env} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import {msgs} from './ids';
import {update} from './module';

const received = (answer: unknown) =>
  update(msgs.FETCH_STATISTICS_RESPONSE(answer as never), {type: 'LOADING'}, {} as Env)[0].type;

it.each([
  ['LOADED', makeAnswer({accrualTotal: 0, chargeTotal: null})],
  ['EMPTY', makeAnswer({accrualTotal: null, chargeTotal: null})],
  ['EMPTY', makeAnswer({})],
  ['ERROR', makeErrorAnswer(500, {})],
])('has the state %s after the response', (type, answer) => {
  expect(received(answer)).toBe(type);
});
