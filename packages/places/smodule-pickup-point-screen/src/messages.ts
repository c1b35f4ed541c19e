import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PointStoresAnswer} from './server';

export const msgs = m.messages({
  load: m.payload('void'),
  addressChanged: m.payload<ShipAddress | null>(),
  loaded: m.payload<HttpAnswer<PointStoresAnswer, number>>(),
  goBack: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
