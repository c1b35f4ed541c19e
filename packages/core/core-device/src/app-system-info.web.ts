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
    // The page may keep nothing: this visit is a device of its own.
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

/** The version of the shell that the app's code runs in. */
export const getNativeVersion = (): string => manifest.version;
