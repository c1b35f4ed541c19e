import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {EntryPointType} from './state';

export const msgs = m.messages({
  onPress: m.payload<EntryPointType>(),
  refresh: m.payload('void'),
  trackRetailerCardButtonViewed: m.payload<{readonly retailerId: number}>(),
});
export type Msg = MessageOf<typeof msgs>;
