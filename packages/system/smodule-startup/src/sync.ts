import {BaseModule, getSharedInstance} from '@lmco/core-runtime';
import {getLastShippingAddress, loadShipAddress} from '@lmco/smodule-current-order';
import type {SyncResult} from './state';

let findSavedAddresses: () => Promise<boolean> = async () => false;

/** The module with the saved addresses registers here how to find out whether the customer has any. */
export const regSavedAddresses = (find: () => Promise<boolean>): void => {
  findSavedAddresses = find;
};

/** Loads the data that decides where the app opens. */
export class SyncModule extends BaseModule {
  static override readonly moduleName = 'startup-sync';

  static get shared(): SyncModule {
    return getSharedInstance(SyncModule);
  }

  /**
   * Rejects if it can't be found out where the customer's orders are delivered. That isn't the same as having
   * no address.
   */
  async syncData(): Promise<{address: SyncResult['orderAddress']} & Omit<SyncResult, 'orderAddress'>> {
    const loaded = await loadShipAddress();
    // If the request fails, the map is shown, which works as well as the list.
    const haveSavedAddresses =
      !loaded && this.provideEnv().isAuthorized && (await findSavedAddresses().catch(() => false));
    // After a sign-in, the cart of the account may have arrived meanwhile.
    const address = loaded ?? getLastShippingAddress(this.provideEnv());
    // The startup doesn't wait for advertising: its slides open later, over the first screen.
    return {address, haveSavedAddresses, haveStories: null};
  }
}
