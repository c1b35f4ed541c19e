import type {Env} from '@lmco/core-runtime';
import {instanceModuleId as chosenStoreId} from '@lmco/smodule-chosen-store';
import {retailerLoyaltiesInstId} from '@lmco/smodule-retailer-loyalties';
import {instId as taxonsId} from '@lmco/smodule-taxons';
import {expect, it} from 'vitest';
import {msgs} from './messages';
import {init, update} from './update';

const loyalty = {
  loyaltySlug: 'leaf',
  loyaltyName: 'Листик',
  retailerSlugs: ['kapusta'],
  status: 'registered',
  registrationFlow: 'BY_PHONE',
};

type Given = {readonly isAuthorized?: boolean; readonly hasDiscounts?: boolean; readonly hasCard?: boolean};

const envWith = ({isAuthorized = true, hasDiscounts = false, hasCard = false}: Given) => {
  const states: Record<string, unknown> = {
    [chosenStoreId]: {chosenStore: {serverId: 301, retailer: {slug: 'kapusta', serverId: 3}}},
    [taxonsId]: {
      data: new Map([[301, {type: 'loaded', data: {promotedTaxons: hasDiscounts ? [{id: 7}] : []}}]]),
    },
    [retailerLoyaltiesInstId]: {type: 'LOADED', data: {loyalties: hasCard ? [loyalty] : []}},
  };
  return {id: 'entries', isAuthorized, state: {get: (id: string) => states[id]}} as unknown as Env;
};

it.each<[Given, readonly string[] | undefined]>([
  [{hasDiscounts: true}, ['discounts', 'purchased', 'favorites']],
  [{}, ['purchased', 'favorites']],
  [{hasCard: true}, ['purchased', 'favorites', 'pl_retailer']],
  [{isAuthorized: false}, undefined],
])('with %j offers %j', (given, types) => {
  const [state, effects] = init(envWith(given));
  expect(state.type === 'READY' ? state.data.types : undefined).toEqual(types);
  expect(JSON.stringify(effects)).toContain('removeRetailerCard');
});

it('reports the card button as viewed only if there is a card', () => {
  const viewed = (given: Given) => {
    const env = envWith(given);
    return JSON.stringify(update(msgs.trackRetailerCardButtonViewed({retailerId: 3}), init(env)[0], env)[1]);
  };
  expect(viewed({hasCard: true})).toContain('"isActive":true,"loyaltyId":"leaf"');
  expect(viewed({})).toBe('[]');
});
