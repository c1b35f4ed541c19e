import {BaseModule, sharedOf} from '@lmco/core-runtime';
import type {SyncResult} from './state';

/** Knows what decides where the app opens. */
export class SyncModule extends BaseModule {
  static get shared(): SyncModule {
    return sharedOf(SyncModule);
  }

  // Awaits its feature: the cart gives the address of the current order, the stories whether there are any to show.
  // Until then no address is known and no stories are shown.
  async syncData(): Promise<{address: SyncResult['orderAddress']; haveStories: SyncResult['haveStories']}> {
    return {address: null, haveStories: null};
  }
}
