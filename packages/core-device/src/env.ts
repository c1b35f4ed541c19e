import {regEnvFields, setUuidSource} from '@lmco/core-runtime';
import {uuidv4} from '@lmco/core-utils';
import {getAppState} from './app-state';
import {appSystemInfo} from './app-system-info';
import {prepareVersion} from './manifest';
import {platform} from './platform';
import {isScreenReaderEnabled} from './screen-reader';

setUuidSource(uuidv4);

regEnvFields({
  platform,
  appSystemInfo,
  numericVersion: prepareVersion(appSystemInfo.appVersion),
  get appState() {
    return getAppState();
  },
  get isScreenReaderEnabled() {
    return isScreenReaderEnabled();
  },
});
