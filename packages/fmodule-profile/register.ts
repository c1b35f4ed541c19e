import './src/main/own-sections';
import {EScreens, registerScreens} from '@lmco/smodule-navigation';

registerScreens('ProfileStack', {
  name: EScreens.PROFILE_SCREEN,
  preload: true,
  load: async () => (await import('./src/main/views/profile-main-screen')).ProfileMainScreen,
});
