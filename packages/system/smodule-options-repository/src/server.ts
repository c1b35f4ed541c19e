import * as z from '@lmco/core-schema';
import {directlyOrInData} from '@lmco/core-utils';

export const AnonymousDeviceHttpSchema = {
  key: 'AnonymousDevice',
  shape: directlyOrInData(z.object({anonymousDevice: z.object({uuid: z.string().check(z.minLength(1))})})),
};
export type AnonymousDeviceAnswer = z.infer<typeof AnonymousDeviceHttpSchema.shape>;
