import type {Effects} from '@lmco/core-runtime';
import {waitUntil} from '@lmco/core-runtime';
import {publicHttpApi} from '@lmco/smodule-http';
import {adsRoot} from './ids';
import type {AdsRequest} from './messages';
import {msgs} from './messages';

export const publicAdsRootApi = {
  /** Requests the ads of a placement. A new request of the same instance cancels its previous one. */
  getAdsVendo: <Creative>(request: AdsRequest<Creative>): Effects =>
    // A screen may send this before the module has started.
    adsRoot.wake(msgs.fetchAds(request as unknown as AdsRequest)),
  /** Cancels the request of an instance that ends. */
  abort: (instanceId: string): Effects => publicHttpApi.abort(instanceId),
};

export const spawnAdsRootModule = adsRoot.spawn;

/** The step of the app's start that starts this module. */
export const makeSharedAdsRoot = () => ({
  id: adsRoot.id,
  run: async (resolve: () => void): Promise<void> => {
    const [, handle] = await spawnAdsRootModule();
    await waitUntil(handle, ({isReady}) => isReady);
    resolve();
  },
});
