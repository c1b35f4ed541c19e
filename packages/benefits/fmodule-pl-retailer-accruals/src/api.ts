import type {StateSource} from '@lmco/core-runtime';
import type {Purchase} from './ids';
import {msgs, retailerAccruals} from './ids';
import {getAccrualsRoom} from './room';

export const publicPLRetailerAccrualsApi = {
  /** Whoever starts it ends it. */
  start: retailerAccruals.start,
  changeCart: (cart: Purchase, instanceId: string) =>
    retailerAccruals.send(msgs.cartChanged(cart), instanceId),
  /** What it takes in the cart; nothing where there is none. */
  readRoom: (from: StateSource, instanceId: string) => {
    const state = retailerAccruals.read(from, instanceId);
    return state && getAccrualsRoom(state);
  },
};
