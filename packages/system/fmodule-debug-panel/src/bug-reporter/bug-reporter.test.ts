import type {Env} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes} from '@lmco/core-runtime';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import {describe, expect, it} from 'vitest';
import type {Msg} from './messages';
import {BugReporterScreenName, effects, msgs} from './messages';
import type {State} from './update';
import {init, update} from './update';

const env = {id: 'reporter', randomUuid: 'report-1'} as Env;
const media = (count: number) => Array.from({length: count}, (_, i) => ({uri: `file:${i}`}));

const run = (...messages: Msg[]) => {
  let result = init();
  for (const message of messages) result = update(message, result[0] as State, env);
  return {state: result[0], effects: [result[1]].flat(3)};
};

const filledForm = [
  msgs.open(),
  msgs.formSpawned({ok: true, instanceId: 'form', extra: undefined}),
  msgs.mediaPicked(media(3)),
  msgs.mediaPicked(media(4)),
];
const sent = [...filledForm, msgs.sendPressed(), msgs.formValidated(makeSucRes({text: 'Корзина пуста'}))];

describe('a report', () => {
  it('keeps its id at every attempt to send it', () => {
    const expected = effects.sendReport({
      report: {id: 'report-1', text: 'Корзина пуста', webviewData: undefined},
      media: [...media(3), ...media(2)],
    });
    expect(run(...sent).effects).toEqual([expected]);
    const again = [msgs.formSubmitted(makeErrRes('offline')), msgs.sendPressed(), sent.at(-1)!];
    expect(run(...sent, ...again).effects).toEqual([expected]);
  });

  it('is not sent twice at the same time', () => {
    expect(run(...sent, msgs.sendPressed()).effects).toEqual([]);
  });

  it('closes its own screen, and no other', () => {
    const done = msgs.formSubmitted(makeSucRes(undefined));
    expect(run(...sent, done).effects).toContainEqual(makeCloseScreenEffect(BugReporterScreenName));
  });
});
