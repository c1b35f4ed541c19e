import type {ShareCartData} from './ids';
import {effectMsgs, SHARE_CART_MODULE_ID} from './ids';

const loadModule = async () => (await import('./share-cart-module')).ShareCartModule.shared;

export const publicShareCartApi = {
  /** Ends when the link was passed on, or when the customer knows why there is none. */
  shareCart: async (data: ShareCartData): Promise<void> => (await loadModule()).shareCart(data),
};

/** The same for whoever returns effects. */
export const publicShareCartCompatApi = {
  shareCart: (data: ShareCartData) => effectMsgs.shareCart(data),
};

/** The step of the start that begins the service. */
export const makeSpawnShareCartModule = () => ({
  id: SHARE_CART_MODULE_ID,
  run: (resolve: () => void): void => {
    // Without a network its code comes with the first cart that is shared.
    loadModule().then(
      module => module.retain(),
      () => {},
    );
    resolve();
  },
});
export const makeShareCartModule = makeSpawnShareCartModule;
