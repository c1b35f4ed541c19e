import type {StateSource} from '@lmco/core-runtime';
import type {SaleBannerCart} from './ids';
import {msgs, saleBanner} from './ids';
import {getSaleBannerRoom} from './room';

export const publicOlvaPrimeSaleBannerApi = {
  /** Whoever starts it ends it. */
  start: saleBanner.start,
  changeCart: (cart: SaleBannerCart, instanceId: string) =>
    saleBanner.send(msgs.cartChanged(cart), instanceId),
  /** What it takes in the cart; nothing where there is none. */
  readRoom: (from: StateSource, instanceId: string) => {
    const state = saleBanner.read(from, instanceId);
    return state && getSaleBannerRoom(state);
  },
};
