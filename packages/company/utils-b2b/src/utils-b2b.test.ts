import {expect, it} from 'vitest';
import {validateInn} from './inn';
import {parseKpp} from './kpp';
import {isAvailablePaymentsForB2B, mapPaymentTool} from './payments';
import {buildStringWithDotSeparator, buildUIAddress} from './strings';

it.each([
  ['1234567894', true],
  ['1234567895', false],
  // The checksum is 10, which counts as 0.
  ['1000000010', true],
  ['500123456750', true],
  ['500123456751', false],
  ['500123456740', false],
  ['12345678901', false],
  // A letter doesn't count as a zero.
  ['12345A7894', false],
  ['', false],
])('%j is a valid INN: %s', (inn, expected) => {
  expect(validateInn(inn)).toBe(expected);
});

it.each([
  ['КПП 0012 01-001', '001201001'],
  ['7702070139/770201001', '770201001'],
  ['ИНН/КПП 7702070139 / 770201001', '770201001'],
  ['ИНН 7702070139, КПП: 770201001', '770201001'],
  ['КПП 770201001, ИНН 7702070139', '770201001'],
  ['9909ab123', '9909AB123'],
  ['0012', '0012'],
])('reads the KPP in %j', (text, kpp) => {
  expect(parseKpp(text)).toBe(kpp);
});

it.each([
  [undefined, 'EMPTY'],
  [{kind: 'direct_bank_invoice', data: {corporateCard: true}}, 'INVOICE'],
  [{kind: 'credit_card', data: {corporateCard: true}}, 'B2B_CARD'],
  [{kind: 'credit_card', data: {}}, 'UNAVAILABLE'],
  [{kind: 'cash_desk', data: {corporateCard: true}}, 'UNAVAILABLE'],
])('maps the payment method %j to %s', (tool, type) => {
  expect(mapPaymentTool(tool)).toBe(type);
  expect(isAvailablePaymentsForB2B(tool ? [tool] : [])).toBe(type === 'INVOICE');
});

it('joins the parts of a line without gaps for missing ones', () => {
  const line = buildStringWithDotSeparator({prefix: 'ИНН', str: '0012345673'}, {prefix: 'КПП', str: null});
  expect(line).toBe('ИНН\u00a00012345673');
  expect(buildUIAddress('420111,, город Казань, ,улица Баумана,дом 36')).toBe(
    '420111, город Казань, улица Баумана, дом 36',
  );
});
