import type {Env} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes} from '@lmco/core-runtime';
import {ELoyaltyIds} from '@lmco/core-utils';
import {OLVA_LOYALTY_BALANCE_MODAL} from '@lmco/fmodule-olva-loyalty-balance';
import {describe, expect, it} from 'vitest';
import {getOlvaLoyaltyEntryParams} from './api';
import type {EntrySource} from './entry';
import {OLVA_LOYALTY_ENTRY_POINT} from './entry';
import {onDispose, update as updateForm} from './form/update';
import {update as updateHub} from './hub/update';
import type {Flags, FormMsg, HubMsg} from './ids';
import {formMsgs, hubMsgs, OLVA_LOYALTY_OLVA_ID_AUTH, OLVA_LOYALTY_REGISTRATION_MODAL} from './ids';
import type {FormState, HubState} from './state';

/** Returns an environment with the customer's status in the programme, as the loyalties module knows it. */
const env = (type: string, status?: string, flags?: Flags, screen: string = OLVA_LOYALTY_ENTRY_POINT) => {
  const data = status && {loyalties: [{loyaltyId: ELoyaltyIds.olvaLoyalty, status}]};
  return {
    id: 'form',
    flags,
    isAuthorized: type !== 'GUEST',
    currentRoute: {name: screen, key: 'shown'},
    state: {get: () => ({type, data: data || {}})},
  } as unknown as Env<Flags>;
};
const intentOf = (source: EntrySource) => getOlvaLoyaltyEntryParams({source}).flags;
const text = (effects: unknown) => JSON.stringify(effects);
const idle: HubState = {isRetry: false};

describe('the entry to the bonuses', () => {
  const asks = hubMsgs.openNextStep({...intentOf('profile'), from: OLVA_LOYALTY_ENTRY_POINT});

  it.each([
    ['a guest', env('GUEST'), 'AuthorizationStack'],
    ['a member', env('LOADED', 'registered'), OLVA_LOYALTY_BALANCE_MODAL],
    ['a member while the list reloads', env('REFETCHING', 'registered'), OLVA_LOYALTY_BALANCE_MODAL],
    ['a customer who can join', env('LOADED', 'not_registered'), OLVA_LOYALTY_REGISTRATION_MODAL],
    ["a customer without the bank's id", env('LOADED', 'no_olva_id'), OLVA_LOYALTY_OLVA_ID_AUTH],
    ["a customer who can't use the programme", env('LOADED', 'unavailable'), 'Напишите в поддержку'],
    ["a customer whom the programme doesn't list", env('LOADED'), 'Напишите в поддержку'],
  ])('continues without waiting (%s)', (_name, where, expected) => {
    const [state, effects] = updateHub(asks, idle, where);
    expect(state.waiting).toBeUndefined();
    expect(text(effects)).toContain(expected);
  });

  const walk = (...steps: readonly (readonly [HubMsg, Env])[]) => {
    let [state, effects]: readonly [HubState, unknown] = [idle, []];
    for (const [message, where] of steps) [state, effects] = updateHub(message, state, where);
    return {isWaiting: state.waiting !== undefined, text: text(effects)};
  };
  const changed = hubMsgs.loyaltiesChanged();

  it('waits for the loyalties, and opens nothing if the customer has left in the meantime', () => {
    expect(walk([asks, env('LOADING')])).toEqual({isWaiting: true, text: '[]'});
    const member = env('LOADED', 'registered');
    expect(walk([asks, env('LOADING')], [changed, member]).text).toContain(OLVA_LOYALTY_BALANCE_MODAL);
    expect(walk([asks, env('LOADING')], [hubMsgs.left(), member], [changed, member]).text).toBe('[]');
  });

  it('retries once after a failure, then shows an error', () => {
    const again = walk([asks, env('ERROR')]);
    expect([again.isWaiting, again.text.includes('REFETCH')]).toEqual([true, true]);
    const failed = walk(
      [asks, env('ERROR')],
      [changed, env('ERROR')],
      [hubMsgs.loyaltiesReloaded(undefined), env('ERROR')],
    );
    expect(failed).toEqual({isWaiting: false, text: expect.stringContaining('Что-то пошло не так')});
  });

  it('returns a new member to where they came from', () => {
    const form = env('LOADED', 'registered', undefined, OLVA_LOYALTY_REGISTRATION_MODAL);
    const join = (flags: Flags) =>
      text(updateHub(hubMsgs.joined({...flags, from: OLVA_LOYALTY_REGISTRATION_MODAL}), idle, form)[1]);
    expect(join(intentOf('profile'))).toContain(OLVA_LOYALTY_BALANCE_MODAL);
    expect(join(intentOf('checkout'))).toMatch(/back/);
    expect(join(intentOf('checkout'))).not.toContain(OLVA_LOYALTY_BALANCE_MODAL);
    const choice = {moduleId: 'goals', resultMsg: 'goalChosen' as never};
    const goal = getOlvaLoyaltyEntryParams({source: 'goals', choice}).flags;
    expect(join(goal)).toMatch(/back.*goalChosen/);
    expect(text(updateHub(hubMsgs.givenUp(goal.intent), idle, form)[1])).toContain('Цель не выбрана');
  });
});

describe('the registration form', () => {
  const where = env('LOADED', 'not_registered', intentOf('profile'), OLVA_LOYALTY_REGISTRATION_MODAL);
  const tick = (id: 'personalAgreement' | 'advertisingAgreement') =>
    formMsgs.UPDATE_TERM_VALUE({id, isChecked: true});
  const join = formMsgs.REGISTER_IN_OLVA_LOYALTY();
  const walk = (...messages: readonly FormMsg[]) => {
    let [state, effects]: readonly [FormState, unknown] = [
      {type: 'READY', checkedTermIds: [], isOpeningTracked: true, wasRefusalShown: false},
      [],
    ];
    for (const message of messages) [state, effects] = updateForm(message, state, where);
    return {type: state.type, text: text(effects), farewell: text(onDispose(state, where))};
  };

  it('requires the programme’s terms, and sends the ticked consents', () => {
    expect(walk(tick('advertisingAgreement'), join)).toMatchObject({type: 'READY', text: '[]'});
    const sent = walk(tick('personalAgreement'), join);
    expect(sent.type).toBe('LOADING');
    expect(sent.text).toContain('"advertisingAgreement":false,"personalAgreement":true');
    expect(sent.text).toContain('"offerTick":false');
    expect(walk(tick('personalAgreement'), join, join).text).toBe('[]');
  });

  it('shows why a registration was refused, and allows another attempt', () => {
    const refused = formMsgs.registrationAnswered(makeErrRes({humanMessage: 'Мал ещё'}));
    const back = walk(tick('personalAgreement'), join, refused);
    expect([back.type, back.text]).toEqual(['READY', expect.stringContaining('Мал ещё')]);
    expect(walk(tick('personalAgreement'), join, refused, join).type).toBe('LOADING');
    const lost = formMsgs.registrationAnswered(makeErrRes({humanMessage: null}));
    expect(walk(tick('personalAgreement'), join, lost).text).toContain('Что-то пошло не так');
  });

  it('counts as given up only if it is closed before the registration is sent', () => {
    expect(walk().farewell).toMatch(/Reg Form Closed.*givenUp/);
    expect(walk(tick('personalAgreement'), join).farewell).toBe('[]');
    const joined = walk(
      tick('personalAgreement'),
      join,
      formMsgs.registrationAnswered(makeSucRes('registered')),
    );
    expect([joined.type, joined.farewell, joined.text.includes('joined')]).toEqual([
      'REGISTERED',
      '[]',
      true,
    ]);
  });
});
