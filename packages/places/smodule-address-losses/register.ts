import {regEffectLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {ADDRESS_LOSSES_MODAL} from './src/ids';

regEffectLoader('smodule-address-losses', () => import('./src/handlers'), {preload: true});

registerScreens('RootStack', {
  name: ADDRESS_LOSSES_MODAL,
  options: transparentScreenOptions,
  load: async () => {
    const {AddressLossesModal, t} = await import('./src/views/address-losses-modal');
    return {default: AddressLossesModal, title: t('title')};
  },
});
