import type {RteExtension} from '@lmco/cart-service';
import type {MessageOf, Subscriber} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';

export const msgs = m.messages({
  ADD_ONE_CUTLERY_SET: m.payload('void'),
  REMOVE_ONE_CUTLERY_SET: m.payload('void'),
  SWITCH_CUTLERY_ENABLED: m.payload('void'),
  UPDATE_CLUSTER: m.payload<{readonly cutleryAmount: number}>(),
  /** The customer continues to the checkout, so changes that wait for further presses are sent now. */
  FLUSH: m.payload('void'),
  CLUSTER_UPDATED: m.payload<{readonly ok: boolean}>(),
  /** The cart may have another amount now, for example after a sign-in. */
  CART_CHANGED: m.payload<unknown>(),
  SUBSCRIBE: m.payload<Subscriber>(),
  UNSUBSCRIBE: m.payload<Pick<Subscriber, 'moduleId'>>(),
});
export type Msg = MessageOf<typeof msgs>;

export const addOneCutlerySetMsg = msgs.ADD_ONE_CUTLERY_SET;
export const removeOneCutlerySetMsg = msgs.REMOVE_ONE_CUTLERY_SET;
export const switchCutleryEnabledMsg = msgs.SWITCH_CUTLERY_ENABLED;
export const makeUpdateClusterMsg = (cutleryAmount: number) => msgs.UPDATE_CLUSTER({cutleryAmount});
export const makeSubscribeMsg = msgs.SUBSCRIBE;
export const makeUnsubscribeMsg = msgs.UNSUBSCRIBE;

export const effectMsgs = e.effects(
  {
    changeCutleryCount: e.payload<{
      /** The amounts of all restaurants in the cart. */
      readonly payload: readonly RteExtension[];
      /** The restaurant whose amount has changed. */
      readonly retailerId: string;
      readonly msgType: string;
    }>(),
    /** Subscribes the instance to the cart, and registers it for callers that must wait for its requests. */
    subscribeToCart: e.payload<{readonly instanceId: string; readonly msgType: string}>(),
  },
  'fmodule-new-cutlery/effects',
);
