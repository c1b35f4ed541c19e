import type {StateSource} from '@lmco/core-runtime';
import type {SaleBannerCart} from './ids';
import {msgs, saleBanner} from './ids';
import {getSaleBannerSize} from './size';

export const publicOlvaPrimeSaleBannerApi = {
  /** The module that starts an instance must also end it. */
  start: saleBanner.start,
  changeCart: (cart: SaleBannerCart, instanceId: string) =>
    saleBanner.send(msgs.cartChanged(cart), instanceId),
  /** Returns the space that the banner needs in the cart, or `undefined` if there is no banner. */
  readSize: (from: StateSource, instanceId: string) => {
    const state = saleBanner.read(from, instanceId);
    return state && getSaleBannerSize(state);
  },
};
