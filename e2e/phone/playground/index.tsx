import {loadLateFeatures} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import {navigationService, registerScreens, service} from '@lmco/smodule-navigation';
import {DeviceEventEmitter} from 'react-native';
import {isScreenAddress, openAddress} from '../../../packages/system/smodule-navigation/src/addresses';
import {MAIN_PAGE} from '../../../packages/system/smodule-navigation/src/link-addresses';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly Playground: NoParams;
  }
}

registerScreens('RootStack', {
  name: 'Playground',
  load: async () => (await import('./screen')).Playground,
});
DeviceEventEmitter.addListener('open-playground', () => navigationService.navigate('Playground'));
// For screens that can't be opened from any other screen yet.
DeviceEventEmitter.addListener('open-screen', ({name, params}) => navigationService.navigate(name, params));
// Opens what has this address in a browser: a screen or a link.
DeviceEventEmitter.addListener('open-address', async (address: string) => {
  // Until then, the addresses of many screens aren't known.
  await loadLateFeatures();
  if (isScreenAddress(address)) service.reset(openAddress(MAIN_PAGE, address));
  else DeviceEventEmitter.emit('url', {url: `lumeco:/${address}`});
});

/** The app itself, with an additional screen for components that no feature uses yet. */
export {App} from '../../../src/app/app';
