import type {NoParams} from '@lmco/smodule-navigation';
import {navigationService, registerScreens} from '@lmco/smodule-navigation';
import {DeviceEventEmitter} from 'react-native';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly Stand: NoParams;
  }
}

registerScreens('RootStack', {
  name: 'Stand',
  load: async () => (await import('./screen')).Stand,
});
DeviceEventEmitter.addListener('stand', () => navigationService.navigate('Stand'));
// For screens to which no page leads yet.
DeviceEventEmitter.addListener('open-screen', ({name, params}) => navigationService.navigate(name, params));

/** The app itself, with one more screen for what no feature shows yet. */
export {App} from '../../../src/app/app';
