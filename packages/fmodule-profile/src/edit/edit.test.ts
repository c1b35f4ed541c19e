/*
 * Checks the edit form from typed text to the changes sent, then the module's path through a
 * refused save, and last the deeplink that opens the screen. The cases share one customer record
 * and one fixed clock, so birthdays give the same result whenever the tests run.
 */
import type {Env} from '@lmco/core-runtime';
import {makeErrRes} from '@lmco/core-runtime';
import type {UserInfo} from '@lmco/smodule-user-info';
import {makeLoadedState, makeLoadingState} from '@lmco/smodule-user-info';
import {expect, it} from 'vitest';
import {deeplinkHandler} from './deeplink';
import {makeForm, readForm} from './form';
import {init, msgs, update} from './module';

/**
 * Months count from zero here, so this is 15 January 2026. It makes 23.08.2031 a birthday in the
 * future.
 */
const NOW = Date.UTC(2026, 0, 15);

/**
 * The e-mail is set but displayEmail is null, so the form starts with an empty e-mail field.
 * Saving only a name must not send that emptiness as a change.
 */
const anna = {
  email: 'hidden@example.ru',
  displayEmail: null,
  firstName: 'Анна',
  lastName: 'Соколова',
  currentPhone: '+79161234567',
  bdate: null,
  gender: null,
} as UserInfo;

type Typed = Partial<Record<keyof ReturnType<typeof makeForm>, string>>;

/**
 * Types through set, which replaces the whole field record as the views do. Fields not named keep
 * the value the form started with.
 */
const fill = (typed: Typed) => {
  const form = makeForm(anna);
  for (const [name, value] of Object.entries(typed)) form[name as keyof Typed].set({value});
  return form;
};

// The untouched form must give no changes at all, while a last name that was cleared must be sent
// as an empty string. 1992 is a leap year, so 29.02 passes.
it.each<[string, Typed, object]>([
  ['nothing', {}, {}],
  ['a name, and leaves the e-mail alone', {firstName: ' Аня '}, {firstName: 'Аня'}],
  ['a taken back last name', {lastName: ''}, {lastName: ''}],
  ['an e-mail', {email: 'anna@example.ru'}, {email: 'anna@example.ru'}],
  [
    'a birthday and a gender',
    {birthday: '29.02.1992', gender: 'female'},
    {bdate: '1992-02-29', gender: 'female'},
  ],
])('saves %s', (_, typed, changes) =>
  expect(readForm(fill(typed), anna, NOW)).toEqual({changes, errors: {}}),
);

// A refused value must be missing from the changes and give exactly one error. 1991 has no 29
// February, and the year 0091 lies before the earliest birthday allowed.
it.each<[Typed, string]>([
  [{email: 'anna@example'}, 'Email написан неверно'],
  [{email: 'anna sokolova@example.ru'}, 'Email написан неверно'],
  [{birthday: '29.02.1991'}, 'Дата рождения указана неверно'],
  [{birthday: '23.08'}, 'Дата рождения указана неверно'],
  [{birthday: '23.08.2031'}, 'Дата рождения указана неверно'],
  [{birthday: '23.08.0091'}, 'Дата рождения указана неверно'],
])('refuses %j', (typed, text) => {
  const {changes, errors} = readForm(fill(typed), anna, NOW);
  expect([changes, Object.values(errors)]).toEqual([{}, [text]]);
});

it('shows beside its field what the service refuses, and lets the customer go on', () => {
  const user = makeLoadedState(makeLoadingState(true), anna);
  // This stub answers any state lookup with the loaded record, so init should start at READY
  // without a request.
  const env = {id: 'edit', currentTime: NOW, state: {get: () => user}} as unknown as Env;
  let [state] = init(env);
  if (state.type !== 'READY') throw new Error('The form is not there');
  const {form} = state.data;
  form.birthday.set({value: '23.08.1991'});
  [state] = update(msgs.save(), state, env);
  expect(state).toMatchObject({data: {isSaving: true}});

  const text = 'Дату рождения можно указать только один раз';
  const error = {response: {status: 422, errors: {bdate: text}}};
  const [after, effects] = update(msgs.saved(makeErrRes(error)), state, env);
  // Update only returns effects and runs none, so the test runs the plain functions itself. One of
  // them writes the error into the form; effects that aren't functions are passed over.
  for (const effect of effects as (() => void)[]) if (typeof effect === 'function') effect();
  expect(after).toMatchObject({data: {isSaving: false}});
  expect(form.birthday.get()).toEqual({value: '23.08.1991', error: text});
});

// Only a signed-in customer and a path of exactly one fragment, profile_edit, open the screen.
// Other links must give no effects.
it.each([
  [true, ['profile_edit'], true],
  [false, ['profile_edit'], false],
  [true, ['profile', 'profile_edit'], false],
  [true, [], false],
])('answers a link (signed in: %s) to %j: %s', (isAuthorized, pathFragments, isOpened) => {
  const event = {type: 'deeplink', data: {deeplink: {pathFragments}}} as never;
  const effects = deeplinkHandler.wakeUp({isAuthorized} as Env, event);
  expect(effects).toEqual(
    isOpened ? expect.objectContaining({data: {name: 'ModalProfileEdit', params: {}}}) : [],
  );
});
