import {EInstallationSource, NativePackagesPlatform, regNativePackages} from '@lmco/core-device';
import {expect, it} from 'vitest';
import {getLinkToMarket} from './market';

it.each([
  [EInstallationSource.HUAWEI_APP_GALLERY, 'appgallery.huawei.com'],
  [EInstallationSource.AMAZON_APP_STORE, 'www.amazon.com'],
  [EInstallationSource.SAMSUNG_APP_STORE, 'galaxystore.samsung.com'],
  ['by.hand', 'play.google.com'],
])('opens the right store for an app installed from %s: %s', async (installationSource, host) => {
  const {version, module} = NativePackagesPlatform.appSystemInfo;
  regNativePackages({appSystemInfo: {version, module: {...module, installationSource}}});
  expect(new URL((await getLinkToMarket())!).host).toBe(host);
});
