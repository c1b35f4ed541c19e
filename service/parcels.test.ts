import {expect, it} from 'vitest';
import {createContext} from './context';
import type {SeenSum} from './seen-sum';
import {customers} from './world/customers';
import {createParcels, type ParcelOrder} from './world/parcels';
import {createPayments} from './world/payments';
import {houseAt} from './world/town';

const MINUTE = 60_000;

const begin = (time = '2026-12-23T09:00:00Z') => {
  const clock = {now: Date.parse(time)};
  const context = createContext({now: () => clock.now, print: () => {}});
  const accountId = context.accounts.byPhone(customers.payer.phone)!.id;
  const payments = context.store(createPayments).current;
  const parcels = context.store(createParcels).current;
  const placeOf = (address: string) => ({address, point: houseAt(address).point, phone: '+79260000022'});
  const call = (key: string, digits = '4410') => {
    const order: ParcelOrder = {
      from: placeOf('проспект Ямашева, 46'),
      to: placeOf('улица Баумана, 36'),
      toolId: String(payments.cardsOf(accountId).find(({lastDigits}) => lastDigits === digits)!.id),
      slotId: 'ASAP',
    };
    return parcels.create(accountId, key, order);
  };
  const approve = (parcel: ReturnType<typeof call>, seen = parcel.price * 100) =>
    parcels.approve(parcel, seen as SeenSum);
  const statusOf = (parcel: ReturnType<typeof call>) => parcels.tell(parcel, clock.now).status;
  const pass = (minutes: number) => {
    clock.now += minutes * MINUTE;
  };
  return {accountId, payments, parcels, call, approve, statusOf, pass, clock};
};

it('sends one courier, even if the same claim arrives several times', () => {
  const {accountId, parcels, call, approve} = begin();
  const first = call('the same key');
  approve(first);
  approve(call('the same key'));
  expect(parcels.sentBy(accountId)).toEqual([first]);
});

it('takes no payment for an offer that is an hour old', () => {
  const {accountId, parcels, call, approve, pass} = begin();
  const parcel = call('left open');
  pass(60);
  expect([approve(parcel), parcels.sentBy(accountId)]).toEqual([false, []]);
});

it('moves a parcel on as the clock advances, and its courier to the recipient', () => {
  const {clock, parcels, call, approve, statusOf, pass} = begin();
  const parcel = call('on its way');
  expect(statusOf(parcel)).toBe('new');
  approve(parcel);
  const met = new Set<string>();
  for (let minute = 0; minute < 90; minute++, pass(1)) {
    met.add(statusOf(parcel));
    const {performerWay, status} = parcels.tell(parcel, clock.now);
    if (status === 'delivered') expect(performerWay!.passed.at(-1)!.lat).toBeCloseTo(parcel.to.point.lat, 3);
  }
  expect([...met]).toEqual([
    'accepted',
    'routing',
    'performer_assigned',
    'arriving',
    'arrived',
    'pickuped',
    'shipping',
    'delivered',
    'shipped',
  ]);
});

it('cancels a claim if its card is declined', () => {
  const {parcels, call, approve, clock} = begin();
  const parcel = call('without money', '1085');
  approve(parcel);
  expect(parcels.tell(parcel, clock.now)).toMatchObject({status: 'cancelled', cancelReasonCode: '5001'});
});

it('refunds the payment until a courier has set out, and returns a parcel that was already picked up', () => {
  const {payments, parcels, call, approve, statusOf, pass} = begin();
  const early = call('called off early');
  approve(early);
  parcels.cancel(early, 'Передумал');
  expect(payments.refundedOf(`parcel ${early.id}`)).toBe(early.price * 100);
  pass(1);
  expect(statusOf(early)).toBe('cancelled');

  const late = call('called off late');
  approve(late);
  pass(17);
  expect(parcels.canCancel(late)).toBe(true);
  parcels.cancel(late, '');
  expect([payments.refundedOf(`parcel ${late.id}`), parcels.canCancel(late)]).toEqual([0, false]);
  pass(20);
  expect(statusOf(late)).toBe('return_completed');
});

it('refunds the payment if it finds no courier late at night, and costs more in the evening', () => {
  const night = begin('2026-12-23T01:30:00Z');
  const parcel = night.call('at night');
  night.approve(parcel);
  const refunded = () => night.payments.refundedOf(`parcel ${parcel.id}`);
  expect(refunded()).toBe(0);
  night.pass(13);
  expect([night.statusOf(parcel), refunded()]).toEqual(['performer_not_found', parcel.price * 100]);
  expect(begin('2026-12-23T15:01:00Z').call('in the evening').price).toBeGreaterThan(
    begin().call('at noon').price,
  );
});
