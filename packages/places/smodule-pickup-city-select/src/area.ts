import {NEAREST_CITY_ID} from './state';

const NEAR_METRES = 5000;

export type PickupArea = {readonly radius?: number; readonly cityId?: string};

/** How the service is asked for stores of a city, or for those near the delivery address. */
export const getPickupArea = (cityId: string | number): PickupArea =>
  String(cityId) === NEAREST_CITY_ID ? {radius: NEAR_METRES} : {cityId: String(cityId)};
