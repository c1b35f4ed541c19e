import * as z from '@lmco/core-schema';
import type {Routes} from '../context';
import {read, refuse} from '../errors';
import {uuidOf} from '../ids';

const deviceId = z.string().check(z.minLength(1), z.maxLength(200));
const bodySchema = z.object({deviceId: z.optional(deviceId), device_id: z.optional(deviceId)});

/** The same device always gets the same anonymous id, even after a reset. */
export const routes: Routes = app => {
  app.post('/devices/identify', async request => {
    const body = read(bodySchema, request.body);
    const id = body.deviceId ?? body.device_id;
    if (!id) {
      throw refuse({
        status: 422,
        type: 'validation',
        humanMessage: 'Не указано устройство',
        field: 'deviceId',
      });
    }
    // Some clients read the fields at the top level, others under "data".
    const fields = {anonymousDevice: {uuid: uuidOf(`device ${id}`)}};
    return {...fields, data: fields};
  });
};
