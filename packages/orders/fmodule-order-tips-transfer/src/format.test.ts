import {expect, it} from 'vitest';
import {getFee} from './amounts';
import {
  formatCustomTipsAmountInput,
  formatPrice,
  formatRoubleAndPenny,
  getInputCursorMaxSelection,
} from './format';
import {parseTypedAmount, toAmount} from './typed-amount';

const SIGN = '\u00a0₽';

it.each([
  [150, `,00${SIGN}`, `150${SIGN}`],
  [150.5, `,50${SIGN}`, `150,5${SIGN}`],
  [99.999, `,99${SIGN}`, `99,999${SIGN}`],
])('formats %d', (amount, penny, price) => {
  const rouble = String(Math.trunc(amount));
  expect([formatRoubleAndPenny(amount), formatPrice(amount)]).toEqual([{rouble, penny}, price]);
  expect(formatRoubleAndPenny(amount, false).penny).toBe(penny.slice(0, 3));
});

it.each([
  ['', ''],
  ['999', `999${SIGN}`],
  ['1234567', `1 234 567${SIGN}`],
  ['-1234', `-1 234${SIGN}`],
])('groups the digits of "%s" while the customer types', (typed, text) => {
  expect(formatCustomTipsAmountInput(typed)).toBe(text);
});

it('keeps the cursor before the rouble sign, and deletes digits there', () => {
  const text = `500${SIGN}`;
  expect([getInputCursorMaxSelection(text), getInputCursorMaxSelection('50')]).toEqual([
    {start: 3, end: 3},
    {start: 0, end: 0},
  ]);
  // The customer has moved the cursor behind the rouble sign.
  expect([parseTypedAmount('500\u00a0', text), parseTypedAmount(`5001${SIGN}`, text)]).toEqual([
    '50',
    '5001',
  ]);
});

it.each([
  ['20,50', '20,50', 20.5],
  ['20.5', '20,5', 20.5],
  ['1234,567', '1234,56', 1234.56],
  [',5', '0,5', 0.5],
  ['007', '7', 7],
  ['', '', 0],
])('reads the typed text "%s" as "%s", and never as a hundred times more', (keys, typed, amount) => {
  const type = (before: string, key: string) => {
    const text = formatCustomTipsAmountInput(before);
    return parseTypedAmount(`${text.slice(0, getInputCursorMaxSelection(text).end)}${key}${SIGN}`, text);
  };
  const got = [...keys].reduce(type, '');
  expect([got, toAmount(got)]).toEqual([typed, amount]);
});

it.each([
  [100, 0.05, 3, 5],
  [50, 0.05, 3, 3],
  [123, 0.05, 3, 6.15],
  // As a floating-point number, 7% of 100 roubles is slightly more than 7.
  [100, 0.07, 0, 7],
  [100.01, 0.05, 0, 5.01],
])(
  'for a tip of %d, a rate of %d and a minimum of %d, charges a fee of %d',
  (amount, feeRate, minFee, fee) => {
    expect(getFee(amount, {feeRate, minFee})).toBe(fee);
  },
);
