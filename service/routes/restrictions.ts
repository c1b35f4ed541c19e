import * as z from '@lmco/core-schema';
import type {
  ConfirmedDevicesHttpSchema,
  RestrictionsHttpSchema,
} from '../../packages/goods/smodule-adult/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {restrictionsOf} from '../world/restrictions';
import {stores} from '../world/stores';
import {distance} from '../world/town';

const devicesAnswer = answerFor<typeof ConfirmedDevicesHttpSchema>();
const restrictionsAnswer = answerFor<typeof RestrictionsHttpSchema>();

const deviceId = z.string().check(z.minLength(1), z.maxLength(200));
const number = z.mapped(z.string(), Number);

const restrictionsQuery = z.object({
  store_id: z.optional(z.string()),
  lat: z.optional(number),
  lon: z.optional(number),
});

/**
 * The radius is larger than that of delivery, because customers also look at stores that don't deliver to
 * them.
 */
const RESTRICTIONS_RADIUS_METRES = 15_000;

const createConfirmedDevices = () => new Set<string>();

/**
 * Routes for age confirmations and for the restrictions of stores. Ages are confirmed per device, because
 * guests buy too.
 */
export const routes: Routes = (app, context) => {
  const devices = context.store(createConfirmedDevices);

  app.get('/age-confirmations', async request => {
    const {device_id} = read(z.object({device_id: deviceId}), request.query);
    return devicesAnswer({users: devices.current.has(device_id) ? [{anonymousId: device_id}] : []});
  });
  app.post('/age-confirmations', async (request, reply) => {
    devices.current.add(read(z.object({device_id: deviceId}), request.body).device_id);
    return reply.status(204).send();
  });

  app.get('/restrictions', async request => {
    const {store_id, lat, lon} = read(restrictionsQuery, request.query);
    const service = `${request.protocol}://${request.host}`;
    const near = lat !== undefined && lon !== undefined ? {lat, lon} : undefined;
    const requestedStores = stores().filter(({id, house}) =>
      store_id === undefined
        ? near !== undefined && distance(house.point, near) < RESTRICTIONS_RADIUS_METRES
        : String(id) === store_id,
    );
    return restrictionsAnswer({restrictions: requestedStores.map(store => restrictionsOf(store, service))});
  });
};
