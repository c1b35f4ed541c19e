import type {Effects} from '@lmco/core-runtime';
import {waitUntil} from '@lmco/core-runtime';
import {publicHttpApi} from '@lmco/smodule-http';
import {adsRoot} from './ids';
import type {AdsRequest} from './messages';
import {msgs} from './messages';

export const publicAdsRootApi = {
  /** Asks for the advertisements of a place. A new question of the same instance ends its older one. */
  getAdsVendo: <Creative>(request: AdsRequest<Creative>): Effects =>
    // A page may ask before the service has begun.
    adsRoot.wake(msgs.fetchAds(request as unknown as AdsRequest)),
  /** For an instance that ends: nobody waits for its answer. */
  abort: (instanceId: string): Effects => publicHttpApi.abort(instanceId),
};

export const spawnAdsRootModule = adsRoot.spawn;

/** The task of the start that begins the service. */
export const makeSharedAdsRoot = () => ({
  id: adsRoot.id,
  run: async (resolve: () => void): Promise<void> => {
    const [, handle] = await spawnAdsRootModule();
    await waitUntil(handle, ({isReady}) => isReady);
    resolve();
  },
});
