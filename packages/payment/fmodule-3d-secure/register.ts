import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {THREE_D_SECURE_SCREEN} from './src/ids';

registerScreens('CheckoutStack', {
  name: THREE_D_SECURE_SCREEN,
  options: whiteScreenOptions,
  load: async () => {
    const {ThreeDSecureScreen, t} = await import('./src/views/three-d-secure-screen');
    return {default: ThreeDSecureScreen, title: t('headerTitle')};
  },
});
