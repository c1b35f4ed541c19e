import {EInstallationSource} from '@lmco/core-device';
import {createMarketLinksContainer} from '@lmco/smodule-app-update';

/**
 * Returns the app's page in the store that the app was installed from, because customers can only rate it
 * there.
 */
export const getLinkToMarket = (): Promise<string | undefined> =>
  createMarketLinksContainer(Object.values(EInstallationSource)).getMarketLink();
