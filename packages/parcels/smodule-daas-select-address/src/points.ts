import type {CheckoutOption, DaasAddress, PointData, PointTarget} from './records';

const join = (...parts: readonly (string | null | undefined)[]): string => parts.filter(Boolean).join(', ');

/** "улица Мира, 1": the town is known on a map of it. */
export const getPlaceName = ({displayText = '', address}: PointData): string =>
  join(address?.street, address?.building) || displayText;

/** The whole address, as a courier needs it. */
export const getFullAddress = ({displayText, address}: PointData): string =>
  displayText || join(address?.city, address?.street, address?.building);

const readNumber = (text: string | undefined): number | undefined => {
  const value = Number.parseFloat(text ?? '');
  return Number.isNaN(value) ? undefined : value;
};

/** A point as a claim is asked for with it. The names are the service's own. */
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
