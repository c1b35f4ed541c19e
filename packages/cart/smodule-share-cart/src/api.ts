import type {ShareCartData} from './ids';
import {effectMsgs, SHARE_CART_MODULE_ID} from './ids';

const loadModule = async () => (await import('./share-cart-module')).ShareCartModule.shared;

export const publicShareCartApi = {
  /** Resolves when the link was shared, or when the customer knows why there is none. */
  shareCart: async (data: ShareCartData): Promise<void> => (await loadModule()).shareCart(data),
};

/** The same for code that returns effects. */
export const publicShareCartCompatApi = {
  shareCart: (data: ShareCartData) => effectMsgs.shareCart(data),
};

/** Startup step that starts the module. */
export const makeSpawnShareCartModule = () => ({
  id: SHARE_CART_MODULE_ID,
  run: (resolve: () => void): void => {
    // Without a connection, its code loads when the first cart is shared.
    loadModule().then(
      module => module.retain(),
      () => {},
    );
    resolve();
  },
});
export const makeShareCartModule = makeSpawnShareCartModule;
