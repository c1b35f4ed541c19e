import type {Env} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes} from '@lmco/core-runtime';
import {HttpErrorImpl} from '@lmco/smodule-http';
import {describe, expect, it} from 'vitest';
import {listEffects} from '../list-effects';
import type {Msg} from './messages';
import {isOruError, makeInitState, msgs} from './messages';
import {envPicker, getErrorTextByErrorType, update} from './update';

const makeEnv = (attachedServices?: readonly string[], isAuthorized = true) => {
  const state = attachedServices && {type: 'loaded', data: {userInfo: {attachedServices}}};
  return {id: 'oru', isAuthorized, state: {get: () => state}} as unknown as Env;
};
const linked = makeEnv(['olvabank']);
const play = (messages: readonly Msg[], env = linked, isOruEnabled = true) =>
  messages.reduce((last, message) => update(message, last[0], env), [
    makeInitState(isOruEnabled),
  ] as never as ReturnType<typeof update>);

const user = msgs.oruUserInfoUpdatesRecieved({currentPhone: '+79161234567'} as never);
const NAVIGATE = 'smodule-navigation/effects/navigate';

it('recognises a customer of the bank only when the profile has loaded', () => {
  expect([makeEnv(), makeEnv([]), linked].map(envPicker.isSavingIdUser)).toEqual([false, false, true]);
});

describe('syncing the profile with the bank', () => {
  const asks = (messages: readonly Msg[], env?: Env, isEnabled?: boolean) =>
    listEffects(play(messages, env, isEnabled)).types.includes('sharedHttp/request');
  const check = msgs.checkProfileUpdates({isNeedToHandleTokenExisting: false});

  it('happens when the app opens, after a sign-in and on request', () => {
    expect(asks([user])).toBe(false);
    expect(asks([user, msgs.coordinatorCompleted()])).toBe(true);
    expect(asks([msgs.authCompleted(), user])).toBe(true);
    expect(asks([msgs.authCompleted(), user, user])).toBe(false);
    expect(asks([check])).toBe(true);
  });

  it.each([
    ["if the bank's id isn't linked", makeEnv([]), true],
    ['for guests', makeEnv(undefined, false), true],
    ['while the personal account is disabled', linked, false],
  ])('is skipped %s', (_, env, isEnabled) => {
    expect(asks([check], env, isEnabled)).toBe(false);
  });

  const answer = (body: object) => msgs.profileSynced(makeSucRes({body: JSON.stringify(body)}) as never);
  const refuse = (status: number, type: string, isRequestedByCustomer = true) =>
    msgs.profileSynced(
      makeErrRes(
        new HttpErrorImpl(
          {isRequestedByCustomer},
          status,
          JSON.stringify({errorMessages: [{type}]}),
          'x',
          'x',
        ),
      ),
    );

  it.each<[string, Msg, string | undefined]>([
    ['no changes', answer({result: 'no_updates'}), undefined],
    ['an updated phone number', answer({result: 'updated_phone'}), 'UPDATED_PHONE_INFO'],
    ['all fields updated except the phone number', answer({result: 'updated_except_phone'}), undefined],
    [
      'a phone number that another profile uses',
      answer({result: 'updated_except_phone', phone: '+79037654321'}),
      'ORU_ACCOUNT_SELECTION_SCREEN',
    ],
    ['no phone number at the bank', refuse(422, 'no_phone'), 'ORU_ERROR_MODAL'],
    ['another refusal', refuse(409, 'other'), 'ORU_ERROR_MODAL'],
    ['a refusal of an automatic sync', refuse(422, 'no_phone', false), undefined],
    ['a server error', refuse(500, 'internal_error'), undefined],
  ])('opens the right screen after a sync, if any: %s', (_, message, name) => {
    expect(listEffects(play([message])).find(NAVIGATE)?.name).toBe(name);
  });
});

it('shows the same advice for all errors', () => {
  expect(['no_phone', 'other'].map(isOruError)).toEqual([true, false]);
  expect(getErrorTextByErrorType('other')).toBe(getErrorTextByErrorType('no_phone'));
});
