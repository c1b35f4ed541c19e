/*
 * Checks the generated town through its public functions: the numbering and lookup of houses, the
 * text search, and routes between houses. The expected values are mostly rules that hold for
 * whatever houses are generated, while the search cases name concrete streets. Nothing here
 * changes the town, so the tests can run in any order.
 */
import {describe, expect, it} from 'vitest';
import {allCustomers} from '../customers';
import {addressOf, distance, findRoute, houseAt, houses, nearestHouse, pointAlong} from '.';
import {search} from './search';

describe('houses', () => {
  it('are numbered along their street without gaps, with even numbers on one side', () => {
    const numbers = new Map<string, number[]>();
    for (const {street, number} of houses()) {
      // Numbers that are not plain digits are left out, because they have no place in the sequence
      // of one side.
      if (!/^\d+$/.test(number)) continue;
      const side = `${street} ${Number(number) % 2}`;
      numbers.set(side, [...(numbers.get(side) ?? []), Number(number)]);
    }
    for (const [side, list] of numbers) {
      // The key ends with the remainder, so the odd side must read 1, 3, 5 and the even side 2, 4,
      // 6, in the order in which the houses are returned.
      const first = side.endsWith('1') ? 1 : 2;
      expect([side, list]).toEqual([side, list.map((_, i) => first + 2 * i)]);
    }
  });

  it('each have their own place, at which the map finds them', () => {
    expect(new Set(houses().map(addressOf)).size).toBe(houses().length);
    const lost = houses().filter(house => nearestHouse(house.point, 0) !== house);
    expect(lost).toEqual([]);
    expect(nearestHouse({lat: 56.6, lon: 44.98}, 500)).toBeUndefined();
  });

  it('exist for all addresses of the known customers', () => {
    for (const {homes} of allCustomers) for (const {address} of homes) houseAt(address);
  });
});

it.each([
  ['12 ленина', 'улица Ленина, 12'],
  ['ул. ЛЕНИНА, д. 12', 'улица Ленина, 12'],
  ['линена 12', 'улица Ленина, 12'],
  ['кленовск берез', 'Берёзовая улица'],
  ['берёз', 'Берёзовая улица'],
  ['астраномич', 'Астрономическая улица'],
  ['пр-т победы', 'проспект Победы'],
  ['улица победы', 'проспект Победы'],
  ['ершова николая 5', 'улица Николая Ершова, 5'],
  ['сосновка хвойн', 'Хвойная улица'],
  ['Кленовск', 'Кленовск'],
  ['ъъъ', undefined],
  ['12', undefined],
  ['', undefined],
])('finds for "%s" as the first result: %s', (typed, first) => {
  const [found] = search(typed);
  const name =
    found?.kind === 'house'
      ? `${found.house.street}, ${found.house.number}`
      : found?.kind === 'street'
        ? found.street
        : found?.city;
  expect(name).toBe(first);
});

it('finds the nearest houses if half of a street’s name is typed', () => {
  const here = houseAt('улица Баумана, 36');
  // The first result is skipped; the house nearest to the given point has to come second.
  const [, next] = search('баум', here.point);
  expect(next).toEqual({kind: 'house', house: here});
});

it('finds a route along the streets between any two houses', () => {
  const some = houses().filter((_, i) => i % 97 === 0);
  some.forEach((from, i) => {
    const to = some[(i * 7 + 3) % some.length]!;
    const route = findRoute(from.point, to.point);
    const direct = distance(from.point, to.point);
    const name = `${addressOf(from)} → ${addressOf(to)}: ${route.metres} m, ${Math.round(direct)} m as the crow flies`;
    expect(route.metres, name).toBeGreaterThanOrEqual(Math.floor(direct) - 1);
    // A detour may be long on short distances: 100 m direct allows up to 650 m, 1000 m up to 2900
    // m.
    expect(route.metres, name).toBeLessThan(direct * 2.5 + 400);
    expect([route.points[0], route.points.at(-1)], name).toEqual([from.point, to.point]);
    expect(distance(pointAlong(route, route.metres / 2), from.point), name).toBeLessThanOrEqual(
      route.metres / 2 + 1,
    );
    // Past the end of a route, the position has to stay at its destination.
    expect(distance(pointAlong(route, route.metres + 500), to.point), name).toBeLessThan(1);
  });
});
