import {uuidOf} from '../ids';
import {findRetailer, retailers} from './retailers';
import type {Store} from './shop-model';
import {pickupPoints} from './shops';
import {distance, districtAt, houseAt, type Point} from './town';

const createStores = (): readonly Store[] =>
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

let allStores: readonly Store[] | undefined;
/** Returns all stores. The pickup points of each retailer follow its own stores. */
export const stores = (): readonly Store[] => {
  allStores ??= createStores();
  return allStores;
};

export const findStore = (id: number) => stores().find(store => store.id === id);

/** Only couriers of retailers with at least this radius go to remote districts. In metres. */
const MIN_RADIUS_FOR_REMOTE = 8000;

/** Whether a store delivers to an address. */
export const deliversTo = ({retailerId, house, isPickupPoint}: Store, to: Point): boolean => {
  const radius = findRetailer(retailerId)?.delivery?.radius ?? 0;
  const served = districtAt(to)?.served ?? 'none';
  if (isPickupPoint || served === 'none' || (served === 'few' && radius < MIN_RADIUS_FOR_REMOTE))
    return false;
  return distance(house.point, to) <= radius;
};

/** Returns the nearest store of each retailer that delivers to the address. */
export const storesFor = (to: Point): readonly Store[] =>
  retailers.flatMap(({id}) => {
    const near = stores()
      .filter(store => store.retailerId === id && deliversTo(store, to))
      .toSorted((one, other) => distance(one.house.point, to) - distance(other.house.point, to));
    return near.slice(0, 1);
  });
