/*
 * Exercises account removal without a server or a screen, through the reader of refusals and the
 * update function. Answers and refusals are built by hand, a list of messages is folded over a
 * fresh state, and the effects that come out are turned into text and searched. Only the effects
 * of the last message are kept, so an expectation about them speaks of the final step alone.
 */
import type {Effects, Env} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes} from '@lmco/core-runtime';
import {HttpErrorImpl, NETWORK_ERROR_MESSAGE} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {Msg} from './messages';
import {msgs} from './messages';
import {init, type State, update} from './module';
import {getErrorFromResponse} from './server';

// In the last body the first entry has no message, and the general text wins although the second
// entry has one: nothing after the first entry is looked at.
it.each([
  [undefined],
  [''],
  ['<html>'],
  ['{"errorMessages": []}'],
  ['{"errorMessages": [{"type": "invalid"}, {"message": "Неверный код"}]}'],
])('finds no reason in %j', body =>
  expect(getErrorFromResponse(body)).toBe('Что-то пошло не так. Попробуйте ещё раз'),
);

it('tells the first reason of several', () => {
  const body = {errorMessages: [{message: 'Код устарел'}, {message: 'Неверный код'}]};
  expect(getErrorFromResponse(JSON.stringify(body))).toBe('Код устарел');
});

const env = {id: 'removal', currentTime: 1000} as Env;
const answer = (body: object) => makeSucRes({body: JSON.stringify(body)}) as never;
const refusal = (status: number, message: string, text = String(status)) =>
  makeErrRes(
    new HttpErrorImpl(undefined, status, JSON.stringify({errorMessages: [{message}]}), text, ''),
  ) as never;

/**
 * Functions inside an array serialise to null, so this text shows only the effects that are plain
 * data.
 */
const textOf = (effects: Effects) => JSON.stringify(effects);
const play = (...messages: Msg[]) => {
  let last = init();
  for (const message of messages) last = update(message, last[0], env);
  return last;
};
const asked = [msgs.ConfirmDelete(), msgs.DeleteCodeRequested(answer({phoneToken: 'phone-token'}))];

it('asks first, and sends the code that was entered with the token of its request', () => {
  expect(textOf(init()[1])).toContain('Удалить аккаунт?');
  expect(textOf(play(...asked)[1])).toContain('ProfileRemoveConfirmation');
  const [, effects] = play(...asked, msgs.RemoveProfile('123456'));
  // Stringified twice because the request body is already a JSON string inside the effects, so its
  // quotes are escaped once more there. The order of the keys matters too.
  expect(textOf(effects)).toContain(
    JSON.stringify(JSON.stringify({phone_token: 'phone-token', code: '123456'})),
  );
});

it('ends where no code can be had', () => {
  const [, effects] = play(
    msgs.ConfirmDelete(),
    msgs.DeleteCodeRequested(refusal(429, 'Попробуйте через час')),
  );
  expect(textOf(effects)).toContain('Попробуйте через час');
  expect(textOf(effects)).toMatch(/DisposeModule|DISPOSE/i);
  expect(textOf(effects)).not.toContain('ProfileRemoveConfirmation');
});

it('keeps the customer signed in until the account is gone', () => {
  const remove = (result: Parameters<typeof msgs.RemoveProfileComplete>[0]) =>
    play(...asked, msgs.RemoveProfile('123456'), msgs.RemoveProfileComplete(result));
  // Effects that are functions are run before the signal is read, so a value set by one of them is
  // seen. The rest are skipped.
  const run = ([state, effects]: readonly [State, Effects]) => {
    for (const effect of effects as readonly unknown[]) if (typeof effect === 'function') effect();
    return state.codeError.get();
  };
  expect(run(remove(refusal(422, 'Неверный код')))).toBe('Неверный код');
  const offline = remove(refusal(0, '', NETWORK_ERROR_MESSAGE));
  expect(run(offline)).toBeUndefined();
  expect(textOf(offline[1])).toContain('Проверьте, работает ли интернет');
  expect(textOf(offline[1])).not.toContain('logout');
  expect(textOf(remove(answer({}))[1])).toContain('logout');
});
