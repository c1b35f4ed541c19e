import {expect, it} from 'vitest';
import {digestBody} from './body-digest';

it('contains the type of the error and the names of its fields', () => {
  const body = JSON.stringify({
    errorMessages: [
      {type: 'validation', code: 422, field: 'user.email', humanMessage: 'anna@example.ru занят'},
    ],
    user: {first_name: 'Анна', address: {street: 'Лесная'}, '+79161234567': true},
    sms: {code: 1234, type: 'Анна Соколова'},
  });
  expect(digestBody(body)).toEqual({
    length: body.length,
    types: ['validation'],
    codes: [422],
    fields: [
      'errorMessages',
      'field',
      'humanMessage',
      'user',
      'first_name',
      'address',
      'street',
      'sms',
      'code',
      'type',
    ],
  });
});

it.each(['', 'Анна Соколова, Лесная 5', '{"name": "Анна'])('contains only the length of %j', body =>
  expect(digestBody(body)).toEqual({length: body.length}),
);

it('stays short for a long body', () => {
  const words = Array.from(
    {length: 5000},
    (_, i) => `field_${[...String(i)].map(n => 'abcdefghij'[+n]).join('')}`,
  );
  const body = JSON.stringify(Object.fromEntries(words.map(word => [word, {type: word, code: word}])));
  const digest = digestBody(body);
  expect(digest.fields?.length).toBeGreaterThan(10);
  expect(JSON.stringify(digest).length).toBeLessThan(1024);
});
