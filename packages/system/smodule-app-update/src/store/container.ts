import {Config} from '@lmco/core-config';
import {EInstallationSource, NativePackagesPlatform, toInstallationSource} from '@lmco/core-device';
import {MarketLinks} from './market-links';
import {opener} from './opener';

/** The app's own pages in the stores. */
export const createMarketLinksContainer = (): MarketLinks =>
  new MarketLinks({
    packageName: 'ru.farvio',
    huaweiAppId: Config.HUAWEI_APP_ID,
    appleAppId: Config.APPLE_APP_ID,
    enabledSources: [EInstallationSource.GOOGLE_PLAY, EInstallationSource.APP_STORE],
    source: toInstallationSource(NativePackagesPlatform.appSystemInfo.module.installationSource),
    ...opener,
  });
