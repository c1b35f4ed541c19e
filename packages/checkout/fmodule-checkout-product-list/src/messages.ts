import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ListItem} from './state';

export const msgs = m.messages({
  orderUpdated: m.payload<unknown>(),
  preReplacementsUpdated: m.payload<unknown>(),
  requestPreReplacements: m.payload('void'),
  closeBanner: m.payload('void'),
  snippetPress: m.payload<number>(),
  snippetRendered: m.payload<number>(),
  productRendered: m.payload<Pick<ListItem, 'analyticParams'>>(),
});
export type Msg = MessageOf<typeof msgs>;
