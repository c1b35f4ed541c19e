// biome-ignore-start lint/style/noRestrictedImports: the real session decides whose draft it is
import '@lmco/core-storage/register';
import '@lmco/smodule-auth/register';
// biome-ignore-end lint/style/noRestrictedImports: see above
import {createSecuredStorage} from '@lmco/core-storage';
import {expect, it, vi} from 'vitest';
import {PointService} from '../points/point-service';
import {DaasCheckout} from './daas-checkout';
import {CheckoutDraft} from './draft';
import type {DraftItem} from './draft-record';
import {CHECKOUT_DRAFT_KEY as key} from './keys';

const place = {point: {lat: 1, lon: 2}, data: null, displayText: 'Мира'};
const draft: DraftItem = {
  slotId: 'ASAP',
  paymentToolId: '',
  email: '',
  from: place,
  to: place,
  updateTimestamp: 1,
};

it.each([
  ['a guest continues their draft', undefined, draft],
  ['the draft is deleted if its owner’s session has ended while the app was closed', 'anna', null],
])('finds only the customer’s own draft: %s', async (_, userId, found) => {
  const secrets = createSecuredStorage({captureException: vi.fn()});
  await secrets.setLocalItem({key, data: {...draft, userId}});
  const checkoutDraft = new CheckoutDraft();
  const {item} = checkoutDraft;
  await item.initStorage();
  // It takes a moment until the signed-in customer is known.
  await new Promise(resolve => setTimeout(resolve, 50));
  await vi.waitFor(() => expect(item.get()).toEqual(found));
  checkoutDraft.dispose();
});

it('keeps the latest change while a closing page and the next one exist at the same time', async () => {
  const {from, to} = PointService.shared;
  for (const point of [from, to]) point.setAddress({lat: 1, lon: 2}, {displayText: 'улица Мира, 1'});
  const pages = [new DaasCheckout({}), new DaasCheckout({})];
  const kept = () => CheckoutDraft.shared.item.get()?.email;
  await vi.waitFor(() => expect(kept()).toBe(''));
  pages[0]!.changeEmail('anna@example.ru');
  expect(kept()).toBe('anna@example.ru');
  pages[1]!.changeEmail('lev@example.ru');
  expect(kept()).toBe('lev@example.ru');
  for (const page of pages) page.dispose();
});
