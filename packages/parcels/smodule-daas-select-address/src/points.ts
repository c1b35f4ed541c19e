import type {CheckoutOption, DaasAddress, PointData, PointTarget} from './records';

const join = (...parts: readonly (string | null | undefined)[]): string => parts.filter(Boolean).join(', ');

/** Returns the address without the city, for example "улица Мира, 1". */
export const getPlaceName = ({displayText = '', address}: PointData): string =>
  join(address?.street, address?.building) || displayText;

/** Returns the full address for the courier. */
export const getFullAddress = ({displayText, address}: PointData): string =>
  displayText || join(address?.city, address?.street, address?.building);

const readNumber = (text: string | undefined): number | undefined => {
  const value = Number.parseFloat(text ?? '');
  return Number.isNaN(value) ? undefined : value;
};

/** Converts a point to the format of the API, which uses its own field names. */
export const makeRoutePoint = (
  direction: PointTarget,
  point: DaasAddress,
  {phone = '', name, floor, sflat, entrance, intercom, comment}: CheckoutOption,
) => {
  const [floorNumber, entranceNumber] = [readNumber(floor), readNumber(entrance)];
  return {
    point_no: direction === 'from' ? 1 : 2,
    address: {
      address_full: getFullAddress(point),
      coordinates: {lat: point.lat, lon: point.lon},
      ...(floorNumber !== undefined && {floor: floorNumber}),
      ...(sflat && {sflat}),
      ...(entranceNumber !== undefined && {entrance: entranceNumber}),
      ...(intercom && {door_code: intercom}),
      ...(comment && {comment}),
    },
    contact: {phone, ...(name && {name})},
  };
};
