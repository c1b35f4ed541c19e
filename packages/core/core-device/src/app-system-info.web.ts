import {uuidv4} from '@lmco/core-utils';
import {type AppSystemInfo, EInstallationSource} from './app-system-info.types';
import {manifest} from './manifest';
import {platform} from './platform';

const DEVICE_ID = '@lumeco/deviceId';

const readDeviceId = (): string => {
  try {
    const stored = localStorage.getItem(DEVICE_ID);
    if (stored) return stored;
    const made = uuidv4();
    localStorage.setItem(DEVICE_ID, made);
    return made;
  } catch {
    // The browser blocks storage, so each visit gets a new device id.
    return uuidv4();
  }
};

export const appSystemInfo: AppSystemInfo = {
  deviceId: readDeviceId(),
  appVersion: manifest.version,
  buildNumber: manifest.version,
  appName: manifest.name,
  bundleId: manifest.bundleId,
  userAgent: navigator.userAgent,
  installationSource: platform === 'ios' ? EInstallationSource.APP_STORE : undefined,
};

/** Version of the app. A browser has no separate native version. */
export const getNativeVersion = (): string => manifest.version;
