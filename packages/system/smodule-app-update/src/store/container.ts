import {Config} from '@lmco/core-config';
import {EInstallationSource, NativePackagesPlatform, toInstallationSource} from '@lmco/core-device';
import {MarketLinks} from './market-links';
import {opener} from './opener';

/** Links to the app's own pages in the stores. Updates come from one of the two large stores. */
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
