/*
 * Checks that variant groups are symmetric: an offer reached through a group must show the same
 * group in turn.
 */
import {expect, it} from 'vitest';
import {createShelves} from './shelves';
import {variantsOf} from './variants';

const shelves = createShelves();
const KAPUSTA = 301;

it('links each variant of a product to all others and back', () => {
  // Two groups mean that the offer varies in both sort and size.
  const chosen = shelves.offers(KAPUSTA).filter(offer => variantsOf(shelves, offer).length === 2);
  expect(chosen.length).toBeGreaterThan(5);
  for (const offer of chosen)
    for (const {key, values} of variantsOf(shelves, offer)) {
      expect(values.filter(({selected}) => selected).map(({productId}) => productId)).toEqual([
        String(offer.id),
      ]);
      expect(new Set(values.map(({name}) => name)).size).toBe(values.length);
      // An unselected value exists, because groups with fewer than two offers are left out.
      const other = shelves.find(Number(values.find(({selected}) => !selected)!.productId))!;
      const back = variantsOf(shelves, other).find(group => group.key === key);
      expect(back?.values.map(({name}) => name)).toEqual(values.map(({name}) => name));
    }
});
