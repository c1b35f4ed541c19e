import type {DeliveryAddress} from '@lmco/cart-service';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {Subscriber} from './state';

export const msgs = m.messages({
  CACHED_ORDER_READ: m.payload<StoredText>(),
  SET_ADDRESS: m.payload<{readonly address: DeliveryAddress}>(),
  AUTH_CHANGED: m.payload<boolean>(),
  SUBSCRIBE_ORDER: m.payload<Subscriber>(),
  REMOVE_SUBSCRIBE_ORDER: m.payload<{readonly moduleId: string}>(),
  SUBSCRIBE_SHIPMENT: m.payload<Subscriber>(),
});
export type Msg = MessageOf<typeof msgs>;
