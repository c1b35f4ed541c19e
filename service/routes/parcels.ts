import * as z from '@lmco/core-schema';
import type {
  PathDTOSchema,
  SlotsDTOSchema,
  ZoneDTOSchema,
} from '../../packages/parcels/smodule-daas-select-address/src/records';
import type {
  ZodPathResponse,
  ZodServicesResponse,
  ZodZoneResponse,
} from '../../packages/parcels/smodule-daas-select-address/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {formatTownTime} from '../time';
import {MAX_METRES, type ParcelSlotId, parcelRouteOf, parcelSlots} from '../world/parcel-routes';
import {isInParcelZone} from '../world/parcel-zone';
import type {Point} from '../world/town';

const servicesAnswer = answerFor<typeof ZodServicesResponse>();
const zoneAnswer = answerFor<readonly [typeof ZodZoneResponse, typeof ZoneDTOSchema]>();
const pathAnswer = answerFor<readonly [typeof ZodPathResponse, typeof PathDTOSchema]>();
const slotsAnswer = answerFor<typeof SlotsDTOSchema>();

const number = z.mapped(z.string().check(z.regex(/^-?\d+(\.\d+)?$/)), Number);
const pointQuery = z.object({lat: number, lon: number});
const coordinates = z.mapped(z.string().check(z.regex(/^-?\d+(\.\d+)?,-?\d+(\.\d+)?$/)), (text): Point => {
  const [lat = 0, lon = 0] = text.split(',').map(Number);
  return {lat, lon};
});
const routeQuery = z.object({from: coordinates, to: coordinates});

const seconds = (milliseconds: number) => String(Math.round(milliseconds / 1000));

const requireParcelZone = (point: Point): Point => {
  if (!isInParcelZone(point)) throw notFound();
  return point;
};

/** The price and duration of a route. They are the same for all customers. */
const priceAndTimeOf = ({from, to}: {from: Point; to: Point}, now: number, slotId?: ParcelSlotId) => {
  const {isAcceptable, price, pickupIn, deliveryIn} = parcelRouteOf(from, to, now, slotId);
  return {
    acceptable: isAcceptable,
    maxLength: String(MAX_METRES),
    price: String(price),
    pickupTimeSec: seconds(pickupIn),
    deliveryTimeSec: seconds(deliveryIn),
  };
};

export const routes: Routes = (app, context) => {
  const parseRoute = (query: unknown) => {
    const {from, to} = read(routeQuery, query);
    return {from: requireParcelZone(from), to: requireParcelZone(to)};
  };

  app.get('/daas/services', async request =>
    servicesAnswer({data: {enabled: isInParcelZone(read(pointQuery, request.query))}}),
  );

  app.get('/daas/zone', async request => {
    const point = requireParcelZone(read(pointQuery, request.query));
    const {price, pickupIn} = parcelRouteOf(point, point, context.now());
    return zoneAnswer({
      data: {zone: 1, price: String(price), pickupTimeAt: formatTownTime(context.now() + pickupIn)},
    });
  });

  app.get('/daas/path', async request => {
    const route = parseRoute(request.query);
    const now = context.now();
    const {route: way, pickupIn} = parcelRouteOf(route.from, route.to, now);
    return pathAnswer({
      data: {
        ...priceAndTimeOf(route, now),
        way: way.points,
        length: String(Math.round(way.metres)),
        pickupTimeAt: formatTownTime(now + pickupIn),
      },
    });
  });

  app.get('/daas/slots', async request => {
    const route = parseRoute(request.query);
    const ids = Object.keys(parcelSlots) as ParcelSlotId[];
    return slotsAnswer({
      data: ids.map(type => {
        const {title, displayText} = parcelSlots[type];
        return {type, title, displayText, pathData: priceAndTimeOf(route, context.now(), type)};
      }),
    });
  });
};
