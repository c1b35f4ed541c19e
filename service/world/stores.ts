import {uuidOf} from '../ids';
import {findRetailer, retailers} from './retailers';
import type {Store} from './shop-model';
import {pickupPoints} from './shops';
import {distance, districtAt, houseAt, type Point} from './town';

const placeStores = (): readonly Store[] =>
  retailers.flatMap(({id, slug, addresses: own, atPickupPoints}) => {
    return [...own, ...(atPickupPoints ? pickupPoints : [])].map((address, place) => ({
      id: id * 100 + place + 1,
      uuid: uuidOf(`store ${slug} ${place + 1}`),
      retailerId: id,
      address,
      house: houseAt(address),
      isPickupPoint: place >= own.length,
    }));
  });

let placed: readonly Store[] | undefined;
/** Every shop's stores, each with its places at the town's pickup points after them. */
export const stores = (): readonly Store[] => {
  placed ??= placeStores();
  return placed;
};

export const findStore = (id: number) => stores().find(store => store.id === id);

/** A courier of the widest shops reaches where the others don't. */
const WIDE_RADIUS = 8000;

/** Whether a store delivers to a place. */
export const delivers = ({retailerId, house, isPickupPoint}: Store, to: Point): boolean => {
  const radius = findRetailer(retailerId)?.delivery?.radius ?? 0;
  const served = districtAt(to)?.served ?? 'none';
  if (isPickupPoint || served === 'none' || (served === 'few' && radius < WIDE_RADIUS)) return false;
  return distance(house.point, to) <= radius;
};

/** The nearest store of each retailer that delivers to a place: what a customer there can choose from. */
export const storesFor = (to: Point): readonly Store[] =>
  retailers.flatMap(({id}) => {
    const near = stores()
      .filter(store => store.retailerId === id && delivers(store, to))
      .toSorted((one, other) => distance(one.house.point, to) - distance(other.house.point, to));
    return near.slice(0, 1);
  });
