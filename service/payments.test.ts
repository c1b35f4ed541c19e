import {describe, expect, it} from 'vitest';
import {createContext} from './context';
import type {SeenSum} from './seen-sum';
import {customers} from './world/customers';
import {paymentToolsOf} from './world/payment-tools';
import {createPayments} from './world/payments';

const setUp = () => {
  const clock = {now: Date.parse('2026-12-23T12:00:00Z')};
  const context = createContext({now: () => clock.now, print: () => {}});
  const accountId = context.accounts.byPhone(customers.payer.phone)!.id;
  const payments = createPayments(context);
  const cards = payments.cardsOf(accountId);
  const pay = (digits: string, sum = 100_00) => {
    const toolId = String(cards.find(({lastDigits}) => lastDigits === digits)!.id);
    const request = {orderNumber: `C${digits}`, accountId, toolId, sum, seen: sum as SeenSum};
    return {request, state: payments.pay(request)};
  };
  return {clock, context, accountId, payments, cards, pay};
};

describe('cards', () => {
  it('have different outcomes by their last digits, and are never charged twice', () => {
    const {clock, payments, pay} = setUp();
    expect(pay('4410').state).toBe('done');
    expect(pay('1085').state).toBe('refused');
    expect(pay('7710').state).toBe('in_progress');
    clock.now += 9000;
    expect(pay('7710').state).toBe('done');

    const {request, state} = pay('5536');
    expect([state, payments.needsFinalization(request)]).toEqual(['needs_finalization', true]);
    payments.settle(request, 'declined');
    expect(pay('5536').state).toBe('needs_finalization');
    payments.settle(request, 'approved');
    expect(pay('5536').state).toBe('done');
    // Only this sum was confirmed, not a larger one.
    expect(pay('5536', 200_00).state).toBe('needs_finalization');
  });

  it('don’t work on the reserve gateway if they are saved', () => {
    const {context, payments, pay} = setUp();
    context.flags.assign({reserve_payment_gateway: '1'});
    expect([payments.gateway, pay('4410').state]).toEqual(['reserve', 'refused']);
  });

  it('are stored without their numbers', () => {
    const {accountId, payments} = setUp();
    const card = payments.addCard(accountId, '4000000000001234', '01/33');
    expect(payments.addCard(accountId, '4000000000001234', '01/33').id).toBe(card.id);
    const kept = payments.cardsOf(accountId);
    expect(kept).toHaveLength(customers.payer.cards.length + 1);
    expect(JSON.stringify(kept)).not.toMatch(/\d{12}/);
    expect(payments.removeCard(accountId, card.id)).toBe(true);
  });
});

it.each([
  ['a delivery order', {}, ['credit_card', 'credit_card', 'direct_pay_v2', 'tinkoff_dolyame', 'pavo_qr']],
  [
    'a small delivery order',
    {total: 500},
    ['credit_card', 'credit_card', 'direct_pay_v2', 'pavo_qr', 'tinkoff_dolyame'],
  ],
  [
    'dishes from a restaurant',
    {verticals: ['restaurant']},
    ['credit_card', 'credit_card', 'direct_pay_v2', 'tinkoff_dolyame'],
  ],
  ['a pickup order', {isPickup: true}, ['credit_card', 'credit_card', 'direct_pay_v2', 'cash_desk']],
  ['medicines for pickup', {isPickup: true, verticals: ['pharm']}, ['cash_desk']],
  ['wine for pickup', {isPickup: true, isSoldAtTill: true}, ['cash_desk']],
])('offers the right payment methods for %s', (_, more, kinds) => {
  const {cards} = setUp();
  const order = {total: 2000, isPickup: false, verticals: ['grocery'], isSoldAtTill: false, ...more};
  const payer = {cards: cards.slice(0, 1), isBankClient: false, isForCompany: false};
  expect(paymentToolsOf(order, payer, 'primary', '').map(({kind}) => kind)).toEqual(kinds);
});

it('refuses payment methods for a company that are only offered to private customers', () => {
  const {accountId, cards, payments} = setUp();
  const order = {total: 2000, isPickup: false, verticals: ['grocery'], isSoldAtTill: false};
  const idsFor = (isForCompany: boolean, isBankClient = false) =>
    paymentToolsOf(order, {cards, isBankClient, isForCompany}, 'primary', '').map(({id}) => id);
  const others = [...idsFor(false), ...idsFor(false, true)].filter(id => !idsFor(true).includes(id));
  expect(others.length).toBeGreaterThan(2);
  for (const toolId of others) {
    const request = {
      orderNumber: 'C1',
      accountId,
      toolId,
      sum: 2000_00,
      seen: 2000_00 as SeenSum,
      payerId: 501,
    };
    expect([toolId, payments.needsFinalization(request), payments.pay(request)]).toEqual([
      toolId,
      false,
      'refused',
    ]);
  }
});
