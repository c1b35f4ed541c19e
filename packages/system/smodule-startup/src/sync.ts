import {BaseModule, sharedOf} from '@lmco/core-runtime';
import {getLastShippingAddress, loadShipAddress} from '@lmco/smodule-current-order';
import type {SyncResult} from './state';

let findSavedAddresses: () => Promise<boolean> = async () => false;

/** The keeper of the saved addresses says here how it finds out whether the customer has any. */
export const regSavedAddresses = (find: () => Promise<boolean>): void => {
  findSavedAddresses = find;
};

/** Knows what decides where the app opens. */
export class SyncModule extends BaseModule {
  static override readonly moduleName = 'startup-sync';

  static get shared(): SyncModule {
    return sharedOf(SyncModule);
  }

  /** Fails when nobody can tell where a customer's orders go: that is not the same as having no address. */
  async syncData(): Promise<{address: SyncResult['orderAddress']} & Omit<SyncResult, 'orderAddress'>> {
    const loaded = await loadShipAddress();
    // Without an answer the map does as well as the list.
    const haveSavedAddresses =
      !loaded && this.provideEnv().isAuthorized && (await findSavedAddresses().catch(() => false));
    // After a sign-in the account's cart may have come meanwhile.
    const address = loaded ?? getLastShippingAddress(this.provideEnv());
    // Nobody waits for advertising here: slides open over the first page, in their turn.
    return {address, haveSavedAddresses, haveStories: null};
  }
}
