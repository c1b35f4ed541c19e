import * as z from '@lmco/core-schema';
import type {Routes} from '../context';
import {read} from '../errors';
import {uuidOf} from '../ids';

const deviceSchema = z.object({device_id: z.string().check(z.minLength(1), z.maxLength(200))});

/** The same device always gets the same anonymous id, even after a reset. */
export const routes: Routes = app => {
  app.post('/devices/identify', async request => {
    const {device_id: id} = read(deviceSchema, request.body, 'Не указано устройство');
    // Some clients read the fields at the top level, others under "data".
    const fields = {anonymousDevice: {uuid: uuidOf(`device ${id}`)}};
    return {...fields, data: fields};
  });
};
