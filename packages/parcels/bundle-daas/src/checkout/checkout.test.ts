import {createSignal} from '@lmco/core-runtime';
import type {PointData} from '@lmco/smodule-daas-select-address';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it, vi} from 'vitest';
import {EMPTY_FIELDS} from '../points/daas-point';
import {pointDisplayText, pointSnapshot} from './draft-record';
import {DaasCheckoutError, extractResponseOrThrow} from './error';
import {getFieldErrors, getSections} from './steps';
import {formValidators, getValidationError} from './validators';

it.each([
  ['phone', '8 900 000 00 00', true],
  ['phone', '900 000 00 00', false],
  ['optionalNumber', '', true],
  ['optionalNumber', ' 7', true],
  ['optionalNumber', '3а', true],
  ['optionalNumber', 'а3', false],
  ['email', 'anna@example.ru', true],
  ['email', 'anna@', false],
  ['email', ' ', false],
] as const)('validates the field "%s" with the value "%s": %s', (field, value, passes) => {
  expect(getValidationError(formValidators[field], value) === undefined).toBe(passes);
});

const makePoint = (data: PointData | null, displayText = '') => ({
  coords: createSignal<{lat: number; lon: number} | null>({lat: 1, lon: 2}),
  data: createSignal(data),
  displayText: createSignal(displayText),
  getFieldValues: () => EMPTY_FIELDS,
  isPhoneUnconfirmed: createSignal(false),
  reset: vi.fn(),
});

it('saves a point with a short name, and restores what is known of it', () => {
  const nameOf = (street: string | null | undefined, text?: string) =>
    pointSnapshot.get(makePoint({address: {street}}, text)).displayText;
  expect([nameOf('улица Ленина'), nameOf('Ул. Мира, 5'), nameOf(null, 'улица Мира, 5')]).toEqual([
    'Ленина',
    'Мира, 5',
    'Мира, 5',
  ]);
  const [known, unknown] = [makePoint({}), makePoint(null)];
  const [full, bare] = [pointSnapshot.get(known), {...pointSnapshot.get(unknown), point: {lat: 5, lon: 6}}];
  pointSnapshot.restore(known, full);
  expect(known.reset).toHaveBeenCalledWith(full);
  pointSnapshot.restore(unknown, bare);
  expect([unknown.reset.mock.calls, unknown.coords.get()]).toEqual([[], {lat: 5, lon: 6}]);
});

it('shortens the address of a place', () => {
  const point = {lat: 1, lon: 2};
  const address = {street: 'улица Мира', building: '5'};
  const {short} = pointDisplayText;
  expect([
    short({point, data: {address}}),
    short({point, data: {displayText: 'Парк', address: {street: 'улица Мира'}}}),
    short({point, data: null}),
    short({point: null, data: {address}}),
  ]).toEqual(['ул. Мира, 5', 'Парк', '1-2', '']);
});

it('lets the customer return to complete steps, but not skip one', () => {
  const done = {from: true, to: true, when: true, payment: false};
  const look = (...args: Parameters<typeof getSections>) =>
    Object.values(getSections(...args)).map(({progress, isMoveEnabled}) => `${progress} ${isMoveEnabled}`);
  expect(look('payment', done)).toEqual(['complete true', 'complete true', 'complete true', 'active false']);
  expect(look('from', {...done, from: false})).toEqual([
    'active false',
    'inactive false',
    'inactive false',
    'inactive false',
  ]);
  expect(getFieldErrors({...EMPTY_FIELDS, floor: 'второй'})).toEqual({
    phone: expect.any(String),
    floor: expect.any(String),
  });
});

it('shows the error text of the service, or a default one', () => {
  const messageOf = (body: unknown) => {
    try {
      return extractResponseOrThrow(makeErrorAnswer(422, body));
    } catch (error) {
      return error instanceof DaasCheckoutError ? error.getErrorMessage() : error;
    }
  };
  expect(messageOf({error: {human_message: 'Курьеры спят'}})).toBe('Курьеры спят');
  expect(messageOf({})).toMatch(/^Что-то пошло/);
  expect(messageOf(undefined)).toBeInstanceOf(SyntaxError);
  expect(extractResponseOrThrow(makeAnswer({data: 1}))).toEqual({data: 1});
});
