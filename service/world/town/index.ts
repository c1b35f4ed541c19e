/*
 * Answers questions about the town in latitude and longitude, and passes on what other modules of
 * the folder export. Points are converted to metres around the town's centre, looked up there, and
 * converted back where a point is returned. Most lookups return `undefined` when nothing is found,
 * but `houseAt` throws.
 */
import {CENTER, distanceBetween, isInside, type Point, toPoint, toSpot} from './geometry';
import {type House, houses, nearestTo, REGION, TOWN} from './houses';
import {type District, districts} from './plan';
import {groundAt, parks, waters} from './streets';

export type {Point} from './geometry';
export {type House, houses} from './houses';
export {type District, districts} from './plan';
export {findRoute, pointAlong, type Route} from './route';

export const town = {cityId: 1, name: TOWN, region: REGION, center: CENTER} as const;

export interface City {
  id: number;
  name: string;
  region: string;
  point: Point;
}

/** Cities in the list for pickup. Only the first one has stores. */
export const cities: readonly City[] = [
  {id: town.cityId, name: town.name, region: town.region, point: town.center},
  {id: 2, name: 'Москва', region: 'Москва', point: {lat: 55.7558, lon: 37.6173}},
  {id: 3, name: 'Санкт-Петербург', region: 'Санкт-Петербург', point: {lat: 59.9386, lon: 30.3141}},
  {id: 4, name: 'Нижний Новгород', region: 'Нижегородская область', point: {lat: 56.3269, lon: 44.0059}},
  {id: 5, name: 'Казань', region: 'Республика Татарстан', point: {lat: 55.7961, lon: 49.1064}},
  {id: 6, name: 'Самара', region: 'Самарская область', point: {lat: 53.1959, lon: 50.1002}},
  {id: 7, name: 'Екатеринбург', region: 'Свердловская область', point: {lat: 56.8389, lon: 60.6057}},
  {id: 8, name: 'Новосибирск', region: 'Новосибирская область', point: {lat: 55.0302, lon: 82.9204}},
];

/** Distance in metres, in a straight line. */
export const distance = (one: Point, other: Point) => distanceBetween(toSpot(one), toSpot(other));

/** Returns the house at a point, or the nearest one within the radius in metres. */
export const nearestHouse = (point: Point, radius: number): House | undefined =>
  nearestTo(toSpot(point), radius);

let byAddress: ReadonlyMap<string, House> | undefined;

/** Finds a house by an address such as "улица Баумана, 36". */
export const houseAt = (address: string): House => {
  // Built on the first call, which also creates the houses if they don't exist yet. The key has no
  // city, so the longer text from `addressOf` isn't found here. If two houses shared a key, the
  // later one would win.
  byAddress ??= new Map(houses().map(house => [`${house.street}, ${house.number}`, house]));
  const house = byAddress.get(address);
  if (!house) throw new Error(`There is no house "${address}" in the town`);
  return house;
};

export const addressOf = ({city, street, number}: House) => `${city}, ${street}, ${number}`;

export const districtAt = (point: Point): District | undefined => {
  const ground = groundAt(toSpot(point));
  return ground && districts[ground.district];
};

/**
 * Villages count too, since it only matters that there is ground at the point.
 */
export const isInTown = (point: Point): boolean => districtAt(point) !== undefined;

/** Returns the park or water at a point. */
export const greenOrWaterAt = (point: Point): {name: string; point: Point} | undefined => {
  const spot = toSpot(point);
  // Waters come first, so a pond within a park is returned as the pond. The point that comes back
  // is the given one, rounded to six decimals, not the middle of the area.
  const area = [...waters, ...parks].find(place => isInside(spot, place.area));
  return area && {name: area.name, point: toPoint(spot)};
};
