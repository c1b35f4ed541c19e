import type {StateSource} from '@lmco/core-runtime';
import type {Purchase} from './ids';
import {msgs, retailerAccruals} from './ids';
import {getAccrualsSize} from './size';

export const publicPLRetailerAccrualsApi = {
  /** The module that starts an instance must also end it. */
  start: retailerAccruals.start,
  changeCart: (cart: Purchase, instanceId: string) =>
    retailerAccruals.send(msgs.cartChanged(cart), instanceId),
  /** Returns the space that the row needs in the cart, or `undefined` if there is no row. */
  readSize: (from: StateSource, instanceId: string) => {
    const state = retailerAccruals.read(from, instanceId);
    return state && getAccrualsSize(state);
  },
};
