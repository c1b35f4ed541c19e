import {BaseModule, sharedOf} from '@lmco/core-runtime';
import {loadShipAddress} from '@lmco/smodule-current-order';
import type {SyncResult} from './state';

/** Knows what decides where the app opens. */
export class SyncModule extends BaseModule {
  static get shared(): SyncModule {
    return sharedOf(SyncModule);
  }

  /** Fails when nobody can tell where a customer's orders go: that is not the same as having no address. */
  async syncData(): Promise<{address: SyncResult['orderAddress']; haveStories: SyncResult['haveStories']}> {
    // Awaits its feature: the stories know whether there are any to show. Until then there are none.
    return {address: await loadShipAddress(), haveStories: null};
  }
}
