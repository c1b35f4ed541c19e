import {uuidv4} from '@lmco/core-utils';
import {applicationId, getAndroidId, nativeApplicationVersion, nativeBuildVersion} from 'expo-application';
import {modelName, osName, osVersion} from 'expo-device';
import {Settings} from 'react-native';
import {type AppSystemInfo, EInstallationSource} from './app-system-info.types';
import {IS_IOS} from './constants';
import {manifest} from './manifest';
import {findNativeModule} from './native-modules';

const DEVICE_ID = 'deviceId';

/** iOS tells its own id only later; this one is there when the first request leaves. */
const readDeviceId = (): string => {
  if (!IS_IOS) return getAndroidId();
  const stored: unknown = Settings.get(DEVICE_ID);
  if (typeof stored === 'string' && stored !== '') return stored;
  const made = uuidv4();
  Settings.set({[DEVICE_ID]: made});
  return made;
};

const buildNumber = nativeBuildVersion ?? '';

// A header takes no letters beyond ASCII, and the names of some phones have them.
const userAgent =
  `Torven/${manifest.version} (${osName} ${osVersion}; ${modelName}; build ${buildNumber})`.replace(
    /[^ -~]/g,
    '',
  );

export const appSystemInfo: AppSystemInfo = {
  deviceId: readDeviceId(),
  appVersion: manifest.version,
  buildNumber,
  appName: manifest.name,
  bundleId: applicationId ?? manifest.bundleId,
  userAgent,
  installationSource: IS_IOS
    ? EInstallationSource.APP_STORE
    : findNativeModule<{readonly installationSource?: string}>('DeviceServices')?.installationSource,
};

/** The version of the shell that the app's code runs in. */
export const getNativeVersion = (): string => nativeApplicationVersion ?? manifest.version;
