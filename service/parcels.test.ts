import {expect, it} from 'vitest';
import {createContext} from './context';
import type {SeenSum} from './seen-sum';
import {customers} from './world/customers';
import {createParcels, type ParcelOrder} from './world/parcels';
import {createPayments} from './world/payments';
import {houseAt} from './world/town';

const MINUTE = 60_000;

const setUp = (time = '2026-12-23T09:00:00Z') => {
  const clock = {now: Date.parse(time)};
  const context = createContext({now: () => clock.now, print: () => {}});
  const accountId = context.accounts.byPhone(customers.payer.phone)!.id;
  const payments = context.store(createPayments).current;
  const parcels = context.store(createParcels).current;
  const placeOf = (address: string) => ({address, point: houseAt(address).point, phone: '+79260000022'});
  const createClaim = (key: string, digits = '4410') => {
    const order: ParcelOrder = {
      from: placeOf('проспект Ямашева, 46'),
      to: placeOf('улица Баумана, 36'),
      toolId: String(payments.cardsOf(accountId).find(({lastDigits}) => lastDigits === digits)!.id),
      slotId: 'ASAP',
    };
    return parcels.create(accountId, key, order);
  };
  const approve = (parcel: ReturnType<typeof createClaim>, seen = parcel.price * 100) =>
    parcels.approve(parcel, seen as SeenSum);
  const statusOf = (parcel: ReturnType<typeof createClaim>) =>
    parcels.claimResponseOf(parcel, clock.now).status;
  const advanceClock = (minutes: number) => {
    clock.now += minutes * MINUTE;
  };
  return {accountId, payments, parcels, createClaim, approve, statusOf, advanceClock, clock};
};

it('sends one courier, even if the same claim arrives several times', () => {
  const {accountId, parcels, createClaim, approve} = setUp();
  const first = createClaim('the same key');
  approve(first);
  approve(createClaim('the same key'));
  expect(parcels.sentBy(accountId)).toEqual([first]);
});

it('takes no payment for an offer that is an hour old', () => {
  const {accountId, parcels, createClaim, approve, advanceClock} = setUp();
  const parcel = createClaim('left open');
  advanceClock(60);
  expect([approve(parcel), parcels.sentBy(accountId)]).toEqual([false, []]);
});

it('moves a parcel on as the clock advances, and its courier to the recipient', () => {
  const {clock, parcels, createClaim, approve, statusOf, advanceClock} = setUp();
  const parcel = createClaim('on its way');
  expect(statusOf(parcel)).toBe('new');
  approve(parcel);
  const met = new Set<string>();
  for (let minute = 0; minute < 90; minute++, advanceClock(1)) {
    met.add(statusOf(parcel));
    const {performerWay, status} = parcels.claimResponseOf(parcel, clock.now);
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
  const {parcels, createClaim, approve, clock} = setUp();
  const parcel = createClaim('without money', '1085');
  approve(parcel);
  expect(parcels.claimResponseOf(parcel, clock.now)).toMatchObject({
    status: 'cancelled',
    cancelReasonCode: '5001',
  });
});

it('refunds the payment until a courier has set out, and returns a parcel that was already picked up', () => {
  const {payments, parcels, createClaim, approve, statusOf, advanceClock} = setUp();
  const early = createClaim('called off early');
  approve(early);
  parcels.cancel(early, 'Передумал');
  expect(payments.refundedOf(`parcel ${early.id}`)).toBe(early.price * 100);
  advanceClock(1);
  expect(statusOf(early)).toBe('cancelled');

  const late = createClaim('called off late');
  approve(late);
  advanceClock(17);
  expect(parcels.canCancel(late)).toBe(true);
  parcels.cancel(late, '');
  expect([payments.refundedOf(`parcel ${late.id}`), parcels.canCancel(late)]).toEqual([0, false]);
  advanceClock(20);
  expect(statusOf(late)).toBe('return_completed');
});

it('refunds the payment if it finds no courier late at night, and costs more in the evening', () => {
  const night = setUp('2026-12-23T01:30:00Z');
  const parcel = night.createClaim('at night');
  night.approve(parcel);
  const refunded = () => night.payments.refundedOf(`parcel ${parcel.id}`);
  expect(refunded()).toBe(0);
  night.advanceClock(13);
  expect([night.statusOf(parcel), refunded()]).toEqual(['performer_not_found', parcel.price * 100]);
  expect(setUp('2026-12-23T15:01:00Z').createClaim('in the evening').price).toBeGreaterThan(
    setUp().createClaim('at noon').price,
  );
});
