import {expect, it} from 'vitest';
import {isInCategory} from './world/catalogue';
import type {ChosenFilters} from './world/facets';
import {facetsOf, filterOffers} from './world/facets';
import {createShelves} from './world/shelves';

const shelves = createShelves();
const goodsIn = (categoryId: number) => shelves.offers(101).filter(offer => isInCategory(offer, categoryId));

it.each([
  ['a department', 11, {}],
  ['milk', 1101, {brand: ['Три ведра', 'Ферма у реки'], diet: ['sugar_free']}],
  ['discounted products of one department', 1, {category: ['11'], price: ['-70']}],
] as const)(
  'counts for %s how many products each filter option would show',
  (_, categoryId, chosen: ChosenFilters) => {
    const offers = goodsIn(categoryId);
    const facets = facetsOf(offers, chosen);
    expect(facets.length).toBeGreaterThan(4);
    for (const {key, options} of facets)
      for (const {value, count, active} of options) {
        expect(String(value)).not.toContain(',');
        expect(active).toBe(chosen[key]?.includes(String(value)) ?? false);
        expect(filterOffers(offers, {...chosen, [key]: [String(value)]}), `${key} ${value}`).toHaveLength(
          count!,
        );
      }
  },
);

it('keeps a chosen filter option without any products, so that it can be cleared', () => {
  const facets = facetsOf(goodsIn(1), {category: ['10'], fat: ['3.2%']});
  expect(facets.find(({key}) => key === 'fat')?.options).toMatchObject([
    {name: '3,2%', active: true, count: 0},
  ]);
});
