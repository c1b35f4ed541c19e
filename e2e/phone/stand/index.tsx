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
// For screens that can't be opened from any other screen yet.
DeviceEventEmitter.addListener('open-screen', ({name, params}) => navigationService.navigate(name, params));

/** The app itself, with an additional screen for components that no feature uses yet. */
export {App} from '../../../src/app/app';
