import type {RteExtension} from '@lmco/cart-service';
import type {MessageOf, Subscriber} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';

export const msgs = m.messages({
  ADD_ONE_CUTLERY_SET: m.payload('void'),
  REMOVE_ONE_CUTLERY_SET: m.payload('void'),
  SWITCH_CUTLERY_ENABLED: m.payload('void'),
  UPDATE_CLUSTER: m.payload<{readonly cutleryAmount: number}>(),
  /** The customer goes on to the checkout: what would wait for the next press goes out now. */
  FLUSH: m.payload('void'),
  CLUSTER_UPDATED: m.payload<{readonly ok: boolean}>(),
  /** The cart may say another amount now, as after a sign-in. */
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
      /** Of all restaurants in the cart. */
      readonly payload: readonly RteExtension[];
      /** Whose amount has changed. */
      readonly retailerId: string;
      readonly msgType: string;
    }>(),
    /** Has the instance hear of the cart, and found by whoever must wait for its writes. */
    follow: e.payload<{readonly instanceId: string; readonly msgType: string}>(),
  },
  'fmodule-new-cutlery/effects',
);
