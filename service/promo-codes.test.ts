// @vitest-environment node
import {expect, it} from 'vitest';
import {assemblyOf} from './world/assembly';
import {costsOf} from './world/checkouts';
import type {PlacedShipment} from './world/placed-order';
import {
  promoCodes as allCodes,
  createPromoCodes,
  type PromoHistory,
  type PromoPart,
} from './world/promo-codes';
import {retailers} from './world/retailers';
import {createShelves} from './world/shelves';
import {stores} from './world/stores';

const DAY_MS = 24 * 60 * 60_000;
const clock = {now: Date.parse('2026-12-24T09:00:00Z')};
const promoCodes = createPromoCodes({now: () => clock.now});
const NOBODY: PromoHistory = {hasOrdered: false, used: new Set<string>()};

const partOf = (slug: string, sum: number, method: PromoPart['method'] = 'by_courier'): PromoPart => {
  const {id} = retailers.find(retailer => retailer.slug === slug)!;
  return {store: stores().find(({retailerId}) => retailerId === id)!, sum, method};
};

const refusalTypeOf = (code: string, part: PromoPart, history = NOBODY) =>
  promoCodes.refusalFor(promoCodes.find(code)!, [part], history)?.type;

it('gives the reason why a promo code can’t be used', () => {
  const cabbage = partOf('kapusta-i-ko', 1600_00);
  const known = {hasOrdered: true, used: new Set(['ЗИМА200'])};
  expect([
    refusalTypeOf(' зима200 ', cabbage),
    refusalTypeOf('ЗИМА200', cabbage, known),
    refusalTypeOf('ПЕРВЫЙ300', cabbage),
    refusalTypeOf('ПЕРВЫЙ300', cabbage, known),
    refusalTypeOf('ЗИМА15', cabbage),
    refusalTypeOf('ЛЕТО500', cabbage),
    refusalTypeOf('АПТЕКА150', cabbage),
    refusalTypeOf('АПТЕКА150', partOf('myata-i-romashka', 900_00)),
    refusalTypeOf('АПТЕКА150', partOf('myata-i-romashka', 900_00, 'pickup')),
  ]).toEqual([
    undefined,
    'promotion_used',
    undefined,
    'promotion_first_order',
    'promotion_min_order',
    'promotion_ended',
    'promotion_other_shop',
    'promotion_other_method',
    undefined,
  ]);
});

it('accepts a company’s promo code only for the first order that the company pays for', () => {
  const own = partOf('kapusta-i-ko', 1600_00);
  const companys = {...own, isOfCompany: true};
  expect([
    refusalTypeOf('ОФИС300', own),
    refusalTypeOf('ОФИС300', companys, {...NOBODY, hasOrdered: true}),
    refusalTypeOf('ОФИС300', companys, {...NOBODY, hasCompanyOrdered: true}),
  ]).toEqual(['promotion_for_company', undefined, 'promotion_first_order']);
  const sharesOf = (part: PromoPart) => [...promoCodes.sharesOf('ОФИС300', [part]).values()];
  expect([sharesOf(companys), sharesOf(own)]).toEqual([[300_00], []]);
});

it('finds each promo code by its id, as the screen of the code requests it', () => {
  expect(allCodes.map(({id}) => promoCodes.findById(id)?.code)).toEqual(allCodes.map(({code}) => code));
});

it('splits one discount between the retailers of an order, and gives none if the conditions aren’t met any more', () => {
  const parts = [partOf('kapusta-i-ko', 150_00), partOf('telega', 1900_00)];
  const all = (code: string, of = parts) => [...promoCodes.sharesOf(code, of).values()];
  expect(all('ЗИМА200')).toEqual([150_00, 50_00]);
  expect(all('ЗИМА15').reduce((sum, share) => sum + share, 0)).toBe(307_00);
  expect(all('ЗИМА200', parts.slice(0, 1))).toEqual([]);
  clock.now += 30 * DAY_MS;
  expect(all('ЗИМА200')).toEqual([]);
  clock.now -= 30 * DAY_MS;
});

it('keeps the discount if goods are missing, but never gives more than the rest costs', () => {
  const shelves = createShelves();
  const {store} = partOf('kapusta-i-ko', 0);
  const offers = shelves.offers(store.id).slice(0, 2);
  const sums = [100_00, 1400_00];
  const price = {delivery: 129_00, surge: 0, overweight: 0, assembly: 0, service: 19_00, total: 148_00};
  const shipment = {
    lines: offers.map(({id}, index) => ({
      uuid: `${index}`,
      offerId: id,
      packs: 1,
      options: [],
      sum: sums[index]!,
      discount: 0,
      collectingResult: index === 0 ? 'found' : 'missing',
    })),
    costs: costsOf({sum: 1500_00, discount: 0}, price, 300_00),
    stepTimes: {collectingAt: 0, collectedAt: 1, shippingAt: 2, shippedAt: 3},
    canceledAt: null,
  } as unknown as PlacedShipment;
  expect(shipment.costs.total).toBe(1348_00);
  const {costs} = assemblyOf({replacementPolicyId: 4}, shipment, shelves, 3);
  expect(costs).toMatchObject({goods: 100_00, promo: 100_00, total: 148_00});
});
