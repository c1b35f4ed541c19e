import type {Env} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {getOverallCount, makeInitState, selectHasUnreads, selectHistory} from './state';
import {update} from './update';

const of = (notificationType: string, count: number) => ({notificationType, count, totalCount: 9});

it.each([
  [[of('promotion', 2), of('summ', 5)], 5],
  [[of('summ', 5), of('promotion', 2)], 5],
  [[of('promotion', 2), of('system', 3)], 5],
  [[], 0],
])('adds up all kinds, or uses the total from the server', (unreads, count) => {
  expect(getOverallCount(unreads)).toBe(count);
});

it('shows a dot on the bell only for the last response, and never for the next customer', () => {
  const env = {id: 'notifications', isAuthorized: true} as unknown as Env;
  const walk = (state: State, ...messages: readonly Msg[]) =>
    messages.reduce((now, message) => update(message, now, env).first, state);
  const received = (count: number) => msgs.receiveUnreads(makeAnswer([of('system', count)]));
  const marked = walk(makeInitState(true), received(2));
  const steps: [Msg[], boolean][] = [
    [[], true],
    [[received(0)], false],
    [[msgs.requestUnreads()], false],
    [[msgs.requestUnreads(), received(1)], true],
    [[msgs.requestUnreads(), msgs.receiveUnreads(makeErrorAnswer(0))], false],
    // A failed background refresh doesn't change anything.
    [
      [msgs.appStateChanged({prev: 'background', next: 'active'}), msgs.receiveUnreads(makeErrorAnswer(0))],
      true,
    ],
    [[msgs.closeConsentsBanner(), msgs.authChanged(false)], false],
  ];
  expect(steps.map(([messages]) => selectHasUnreads(walk(marked, ...messages)))).toEqual(
    steps.map(([, isMarked]) => isMarked),
  );
  expect(walk(marked, msgs.closeConsentsBanner(), msgs.authChanged(true))).toEqual(makeInitState(true));
});

it('keeps the last list only for the same customer, and only until something new arrives', () => {
  const history = {tabs: [], page: {items: [], isLastBatch: true, count: 0, isMarketingConsentGiven: true}};
  const walk = (isAuthorized: boolean, ...messages: readonly Msg[]) =>
    messages.reduce(
      (now, message) => update(message, now, {id: 'notifications', isAuthorized} as unknown as Env).first,
      makeInitState(true),
    );
  const received = (count: number) => msgs.receiveUnreads(makeAnswer([of('system', count)]));
  const shown = msgs.historyShown(history);
  const push = msgs.receiveNotification({} as never);
  const kept: [State, unknown][] = [
    [walk(true, received(0), shown), history],
    [walk(true, shown, received(1)), undefined],
    [walk(true, received(0), shown, push), undefined],
    [walk(true, shown, msgs.authChanged(false), received(0)), undefined],
    [walk(false, received(0), shown), undefined],
  ];
  expect(kept.map(([state]) => selectHistory(state))).toEqual(kept.map(([, expected]) => expected));
});
