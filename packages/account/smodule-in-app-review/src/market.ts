import {EInstallationSource} from '@lmco/core-device';
import {createMarketLinksContainer} from '@lmco/smodule-app-update';

/** The app's page in the very store that this copy came from: in another one nobody may rate it. */
export const getLinkToMarket = (): Promise<string | undefined> =>
  createMarketLinksContainer(Object.values(EInstallationSource)).getMarketLink();
