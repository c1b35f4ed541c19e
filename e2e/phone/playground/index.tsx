import type {NoParams} from '@lmco/smodule-navigation';
import {navigationService, registerScreens} from '@lmco/smodule-navigation';
import {DeviceEventEmitter} from 'react-native';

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

/** The app itself, with an additional screen for components that no feature uses yet. */
export {App} from '../../../src/app/app';
