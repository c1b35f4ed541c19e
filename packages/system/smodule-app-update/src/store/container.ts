import {Config} from '@lmco/core-config';
import {EInstallationSource, NativePackagesPlatform, toInstallationSource} from '@lmco/core-device';
import {MarketLinks} from './market-links';
import {opener} from './opener';

/** The app's own pages in the stores. An update comes from one of the two large ones. */
export const createMarketLinksContainer = (
  enabledSources: readonly EInstallationSource[] = [
    EInstallationSource.GOOGLE_PLAY,
    EInstallationSource.APP_STORE,
  ],
): MarketLinks =>
  new MarketLinks({
    packageName: 'ru.farvio',
    huaweiAppId: Config.HUAWEI_APP_ID,
    appleAppId: Config.APPLE_APP_ID,
    enabledSources,
    source: toInstallationSource(NativePackagesPlatform.appSystemInfo.module.installationSource),
    ...opener,
  });
