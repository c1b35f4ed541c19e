import {uuidv4} from '@lmco/core-utils';
import {applicationId, getAndroidId, nativeApplicationVersion, nativeBuildVersion} from 'expo-application';
import {modelName, osName, osVersion} from 'expo-device';
import {Settings} from 'react-native';
import {type AppSystemInfo, EInstallationSource} from './app-system-info.types';
import {IS_IOS} from './constants';
import {manifest} from './manifest';
import {findNativeModule} from './native-modules';

const DEVICE_ID = 'deviceId';

/** iOS provides its own device id too late for the first request, so the app generates and stores one. */
const readDeviceId = (): string => {
  if (!IS_IOS) return getAndroidId();
  const stored: unknown = Settings.get(DEVICE_ID);
  if (typeof stored === 'string' && stored !== '') return stored;
  const made = uuidv4();
  Settings.set({[DEVICE_ID]: made});
  return made;
};

const buildNumber = nativeBuildVersion ?? '';

// Removes non-ASCII characters, which a header can't contain but some phone names do.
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

/** Version of the native app that runs the JavaScript code. */
export const getNativeVersion = (): string => nativeApplicationVersion ?? manifest.version;
