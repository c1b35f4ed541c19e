import {makeErrRes, makeSucRes} from '@lmco/core-runtime';
import {makeTestEnv, runMessagesWith} from '@lmco/core-runtime/testing';
import {makeErrorAnswer} from '@lmco/smodule-http';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import type {UserInfo} from '@lmco/smodule-user-info';
import {
  makeEmptyState,
  makeLoadedState,
  makeLoadingState,
  instanceModuleId as userInfoId,
} from '@lmco/smodule-user-info';
import {expect, it} from 'vitest';
import {deeplinkHandler} from './deeplink';
import type {FieldName} from './form';
import {getFormChanges, hasUnsavedChanges, makeForm, withValue} from './form';
import type {Msg} from './messages';
import {msgs} from './messages';
import {init, update} from './update';

const NOW = Date.UTC(2026, 0, 15);

const anna = {
  email: 'hidden@example.ru',
  displayEmail: null,
  firstName: 'Анна',
  lastName: 'Соколова',
  currentPhone: '+79161234567',
  bdate: null,
  gender: null,
} as UserInfo;

const envWith = (user: object) => makeTestEnv({id: 'edit', currentTime: NOW, states: {[userInfoId]: user}});
const signedIn = envWith(makeLoadedState(makeLoadingState(true), anna));

const play = (messages: readonly Msg[], env = signedIn) =>
  runMessagesWith(update, env)(init(env)[0], ...messages);
const type = (name: FieldName, value: string) => msgs.fieldChanged({name, value});

it('saves the changes once and closes the screen', () => {
  const saving = [type('birthday', '23.08.1991'), msgs.save()];
  const {state, effects} = play(saving);
  expect(state).toMatchObject({data: {isSaving: true}});
  expect(effects).toContain('"changes":{"bdate":"1991-08-23"}');
  expect(play([...saving, msgs.save()]).effects).toBe('[]');
  expect(play([...saving, msgs.saveFinished(makeSucRes(anna))]).effects).toBe(
    JSON.stringify(makeGoBackEffect()),
  );
});

it('shows an error below its field until the customer changes the value', () => {
  const {state: wrong, effects} = play([type('email', 'anna@example'), msgs.save()]);
  expect(effects).toBe('[]');
  expect(wrong).toMatchObject({data: {form: {email: {error: 'Email написан неверно'}}, isSaving: false}});
  const [mended] = update(type('email', 'anna@example.ru'), wrong, signedIn);
  expect(mended).toHaveProperty('data.form.email', {value: 'anna@example.ru'});
});

it("shows the server's error below its field, and lets the customer continue", () => {
  const text = 'Дату рождения можно указать только один раз';
  const refusal = makeErrorAnswer(422, {errors: {'user.bdate': text}, errorMessages: [{humanMessage: text}]});
  const {state, effects} = play([type('birthday', '23.08.1991'), msgs.save(), msgs.saveFinished(refusal)]);
  expect(state).toMatchObject({
    data: {isSaving: false, form: {birthday: {value: '23.08.1991', error: text}}},
  });
  expect(effects).toBe('[]');
});

it.each([
  [makeErrorAnswer(0), 'Нет соединения с интернетом'],
  [makeErrorAnswer(429, {errorMessages: [{humanMessage: 'Подождите минуту'}]}), 'Подождите минуту'],
  [makeErrorAnswer(500), 'Что-то пошло не так'],
])('case %#: shows why saving failed until the next attempt, and keeps the input', (refusal, text) => {
  const failed = [type('firstName', 'Аня'), msgs.save(), msgs.saveFinished(refusal)];
  const {state, effects} = play(failed);
  expect(effects).toContain(text);
  expect(play([...failed, msgs.save()]).effects).toMatch(new RegExp(`HIDE_SNACKBARS.*${text}`));
  expect(state).toMatchObject({data: {isSaving: false, form: {firstName: {value: 'Аня'}}}});
});

it('waits until the profile has loaded, and can request it again', () => {
  const early = envWith(makeEmptyState(true));
  expect(play([], early).state.type).toBe('LOADING');
  const lost = msgs.userLoaded(makeErrRes(makeErrorAnswer(0).error));
  const failed = play([lost], early).state;
  expect(failed).toMatchObject({type: 'ERROR', data: {message: 'Network request failed', status: 0}});
  const loaded = [lost, msgs.reload(), msgs.userLoaded(makeSucRes(anna))];
  expect(play(loaded, early).state.type).toBe('READY');
  // Loading the profile again doesn't overwrite the input.
  const later = [...loaded, type('firstName', 'Аня'), msgs.userLoaded(makeSucRes(anna))];
  expect(play(later, early).state).toMatchObject({data: {form: {firstName: {value: 'Аня'}}}});
});

type Typed = Partial<Record<FieldName, string>>;

const read = (typed: Typed) => {
  const entries = Object.entries(typed) as [FieldName, string][];
  const form = entries.reduce((filled, [name, value]) => withValue(filled, name, value), makeForm(anna));
  return getFormChanges(form, anna, NOW);
};

it.each<[string, Typed, object]>([
  ['none', {}, {}],
  ['a first name without its spaces', {firstName: ' Аня '}, {firstName: 'Аня'}],
  ['a removed last name', {lastName: ''}, {lastName: ''}],
  ['an email', {email: 'anna@example.ru'}, {email: 'anna@example.ru'}],
  [
    'a birthday and a gender',
    {birthday: '29.02.1992', gender: 'female'},
    {bdate: '1992-02-29', gender: 'female'},
  ],
])('returns only the changed fields: %s', (_, typed, changes) =>
  expect(read(typed)).toEqual({changes, errors: {}}),
);

it('ignores spaces around a stored name', () => {
  const spaced = {...anna, firstName: 'Анна ', lastName: ' Соколова'};
  expect(hasUnsavedChanges(makeForm(spaced), spaced)).toBe(false);
  expect(getFormChanges(makeForm(spaced), spaced, NOW).changes).toEqual({});
});

it.each<[Typed, string]>([
  [{email: 'anna@example'}, 'Email написан неверно'],
  [{email: 'anna sokolova@example.ru'}, 'Email написан неверно'],
  [{birthday: '29.02.1991'}, 'Дата рождения указана неверно'],
  [{birthday: '23.08'}, 'Дата рождения указана неверно'],
  [{birthday: '23.08.2031'}, 'Дата рождения указана неверно'],
  [{birthday: '23.08.0091'}, 'Дата рождения указана неверно'],
])('refuses %j', (typed, text) => {
  const {changes, errors} = read(typed);
  expect([changes, Object.values(errors)]).toEqual([{}, [text]]);
});

it.each([
  [true, ['profile_edit'], true],
  [false, ['profile_edit'], false],
  [true, ['profile', 'profile_edit'], false],
  [true, [], false],
])('handles a link (signed in: %s) to %j: %s', (isAuthorized, pathFragments, isOpened) => {
  const event = {type: 'deeplink', data: {deeplink: {pathFragments}}} as never;
  const effects = deeplinkHandler.wakeUp(makeTestEnv({isAuthorized}), event);
  expect(effects).toEqual(
    isOpened ? expect.objectContaining({data: {name: 'ModalProfileEdit', params: {}}}) : [],
  );
});
