import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {SPEND_OLVA_LOYALTY_BONUSES_SCREEN_NAME} from './src/ids';

registerScreens('RootStack', {
  name: SPEND_OLVA_LOYALTY_BONUSES_SCREEN_NAME,
  options: transparentScreenOptions,
  load: async () => {
    const {OlvaLoyaltyWriteOffModal, t} = await import('./src/views/write-off-modal');
    return {default: OlvaLoyaltyWriteOffModal, title: t('olvaLoyaltyModal.title')};
  },
});
