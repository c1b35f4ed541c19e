import {expect, it} from 'vitest';
import {createContext} from './context';
import type {SeenSum} from './seen-sum';
import {customers} from './world/customers';
import {createPayments} from './world/payments';
import {createTips} from './world/tips';

const setUp = () => {
  const clock = {now: Date.parse('2026-12-23T12:00:00Z')};
  const context = createContext({now: () => clock.now, print: () => {}});
  const accountId = context.accounts.byPhone(customers.payer.phone)!.id;
  const payments = context.store(createPayments).current;
  const tips = context.store(createTips).current;
  const linkTo = ({id}: {id: string}) => `https://bank.test/${id}`;
  const send = (uuid: string, digits: string, from = accountId) => {
    const toolId = String(payments.cardsOf(accountId).find(({lastDigits}) => lastDigits === digits)!.id);
    const transfer = tips.startTransfer(
      uuid,
      {accountId: from, toolId, sum: 105_00, seen: 105_00 as SeenSum},
      {partnerUuid: 'courier', amount: 100_00},
    );
    return transfer && tips.transferStatusOf(transfer, linkTo);
  };
  return {
    clock,
    accountId,
    payments,
    tips,
    send,
    withdraw: (uuid: string) => tips.withdraw(uuid, accountId, linkTo),
  };
};

it('never charges withdrawn tips, even if their request arrives after the withdrawal', () => {
  const {send, withdraw} = setUp();
  const withdrawn = {state: 'refused', failReason: 'withdrawn'};
  expect([withdraw('late'), send('late', '4410')]).toEqual([withdrawn, withdrawn]);

  // After the withdrawal, an open bank page can't charge them either.
  expect(send('asks', '5536')).toMatchObject({state: 'needs_confirmation'});
  expect([withdraw('asks'), send('asks', '5536')]).toEqual([withdrawn, withdrawn]);
});

it('can’t withdraw tips that are paid or being processed', () => {
  const {clock, tips, send, withdraw} = setUp();
  expect([send('paid', '4410'), withdraw('paid'), send('paid', '4410')]).toEqual(
    Array.from({length: 3}, () => ({state: 'done'})),
  );
  expect([send('slow', '7710'), withdraw('slow')]).toEqual([{state: 'in_progress'}, {state: 'in_progress'}]);
  expect(tips.tipsFor('courier')).toBe(100_00);
  clock.now += 9000;
  expect(withdraw('slow')).toEqual({state: 'done'});
  expect([tips.tipsFor('courier'), tips.tipsFor('shopper')]).toEqual([200_00, 0]);
});

it('doesn’t show a transfer to other customers who know its id', () => {
  const {tips, send} = setUp();
  send('mine', '4410');
  expect([tips.find('mine', 'somebody'), send('mine', '4410', 'somebody')]).toEqual([undefined, undefined]);
});
