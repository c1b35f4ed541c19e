import {NEAREST_CITY_ID} from './state';

const NEARBY_RADIUS_METRES = 5000;

export type PickupArea = {readonly radius?: number; readonly cityId?: string};

/** Returns the request parameters for stores in a city, or near the delivery address. */
export const getPickupArea = (cityId: string | number): PickupArea =>
  String(cityId) === NEAREST_CITY_ID ? {radius: NEARBY_RADIUS_METRES} : {cityId: String(cityId)};
