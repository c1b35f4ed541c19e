import {provideEnv} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {FieldValue} from './answers';
import {createSendFormRequestBody, findErrors, getFormFieldsList} from './answers';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {LeadForm, Question} from './server';
import type {State} from './state';
import {getFilledForm} from './state';
import {init, update} from './update';

const stamps = {createdAt: '', updatedAt: ''};
const question = (id: string, type: Question['type'], required = false): Question => ({
  ...stamps,
  id,
  title: id,
  type,
  required,
  availableAnswers: [],
});
const form: LeadForm = {
  ...stamps,
  id: 'coffee',
  title: 'Кофе',
  subtitle: '',
  logo: {fullUrl: ''},
  image: {fullUrl: ''},
  sections: [
    {
      ...stamps,
      id: 'who',
      title: 'Кто вы',
      questions: [
        question('name', 'FIRSTNAME', true),
        question('phone', 'PHONE', true),
        question('mail', 'EMAIL'),
        question('note', 'TEXTAREA'),
      ],
    },
  ],
  personalDataConsent: {consentTitle: '', consentUrl: '', requestAdvertisingNewsletter: true},
  privacyPolicy: {policyTitle: '', policyUrl: ''},
  finalScreenInfo: {title: 'Спасибо', subtitle: '', buttonText: '', buttonUrl: ''},
};

it('sends only questions that have an answer', () => {
  const answers = getFormFieldsList({
    name: 'Анна',
    empty: '',
    several: [
      {id: 'one', isChosen: false},
      {id: 'two', isChosen: true},
    ],
    single: {id: 'three', value: 'Три'},
    none: {id: 'four', value: ''},
  });
  expect(answers).toEqual([
    {id: 'name', value: 'Анна'},
    {id: 'several', answerIds: ['two']},
    {id: 'single', answerIds: ['three']},
  ]);
  expect(createSendFormRequestBody([], false)).toEqual({data: {answers: []}});
  expect(createSendFormRequestBody([], true)).toEqual({
    data: {answers: [], acceptAdvertisingNewsletter: true},
  });
});

it.each<[string, string, string | undefined]>([
  ['phone', '+79161234567', undefined],
  ['phone', '+7 (916) 123 45 67', undefined],
  ['phone', '+7 (916) 123 45 678', 'Номер телефона должен состоять из 12 символов'],
  ['phone', '+7916', 'Номер телефона должен состоять из 12 символов'],
  ['phone', '891612345678', 'Номер телефона указан некорректно'],
  ['mail', 'anna@', 'Электронная почта указана некорректно'],
  ['mail', '', undefined],
  ['name', '', 'Поле не заполнено'],
  ['name', 'а'.repeat(51), 'Максимум 50 символов'],
  ['note', 'а'.repeat(300), undefined],
  ['note', 'а'.repeat(301), 'Максимум 300 символов'],
])('validates %s "%s": %s', (id, value, error) => {
  const {[id]: found} = findErrors(form, {name: 'Анна', phone: '+79161234567', [id]: value});
  expect(found?.replaceAll('\u00a0', ' ')).toBe(error);
});

const newEnv = () => provideEnv('form', {pollUuid: 'coffee'});
const walk = (from: State, ...messages: readonly Msg[]) => {
  let [state, effects] = [from, [] as unknown];
  for (const message of messages) [state, effects] = update(message, state, newEnv());
  return {state, effects: JSON.stringify(effects)};
};
const answer = (questionId: string, value: FieldValue) => msgs.questionAnswered({questionId, value});
const [initialState] = init(newEnv());
const empty = walk(initialState, msgs.formReceived(makeAnswer({data: form}))).state;
const filled = walk(empty, answer('name', 'Анна '), answer('phone', '+7 (916) 123 45 67')).state;

it('is sent once, and only with the consent and without errors', () => {
  const afterRefusal = walk(empty, msgs.SEND_FORM());
  expect(getFilledForm(afterRefusal.state)).toMatchObject({isConsentMissing: true, isSending: false});
  expect(Object.keys(getFilledForm(afterRefusal.state)!.errors)).toEqual(['name', 'phone']);
  expect(afterRefusal.effects).not.toContain('lead_polls');

  const sent = walk(filled, msgs.CONSENT_AND_PRIVACY_CHECKED(true), msgs.SEND_FORM());
  expect(sent.effects).toContain('+79161234567\\"');
  expect(sent.effects).toContain('Анна\\"');
  expect(walk(sent.state, msgs.SEND_FORM()).effects).not.toContain('lead_polls');
  expect(walk(sent.state, msgs.formSent(makeAnswer(undefined))).state).toMatchObject({
    type: 'FORM_SENT_SUCCESSFULLY',
    data: {title: 'Спасибо'},
  });
});

it('keeps all answers when sending fails', () => {
  const sent = walk(filled, msgs.CONSENT_AND_PRIVACY_CHECKED(true), msgs.SEND_FORM()).state;
  const afterLostResponse = walk(sent, msgs.formSent(makeErrorAnswer(0)));
  expect(afterLostResponse.state.type).toBe('FORM_SENT_ERROR');
  const afterRetry = walk(afterLostResponse.state, msgs.SEND_FORM());
  expect(afterRetry.effects).toContain('+79161234567\\"');
  // The form may have arrived, so the same answers keep their idempotency key. Changed answers get a new one.
  const keyOf = (state: State) => getFilledForm(state)?.lastAttempt?.key;
  expect(keyOf(afterRetry.state)).toBe(keyOf(sent));
  expect(afterRetry.effects).toContain(keyOf(sent));
  const changed = walk(sent, msgs.formSent(makeErrorAnswer(422, {errorMessages: [{humanMessage: 'Имя'}]})));
  const corrected = walk(changed.state, answer('name', 'Яна'), msgs.SEND_FORM());
  expect(keyOf(corrected.state)).not.toBe(keyOf(sent));
  // After a refusal the customer must change an answer, because the same form would be refused again.
  const wrong = makeErrorAnswer(422, {errorMessages: [{humanMessage: 'Проверьте телефон'}]});
  const afterRefusal = walk(sent, msgs.formSent(wrong));
  expect([afterRefusal.state.type, afterRefusal.effects.includes('Проверьте телефон')]).toEqual([
    'READY',
    true,
  ]);
  expect(getFilledForm(afterRefusal.state)?.values).toEqual(getFilledForm(filled)?.values);
});
