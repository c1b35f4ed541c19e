import {makeAskBeforeMoveEffect} from '@lmco/cart-service';
import {regEffectLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {ADDRESS_LOSSES_MODAL} from './src/ids';

const loadHandlers = () => import('./src/handlers');
regEffectLoader('smodule-address-losses', loadHandlers, {preload: true});
regEffectLoader(makeAskBeforeMoveEffect.type, loadHandlers);

registerScreens('RootStack', {
  name: ADDRESS_LOSSES_MODAL,
  options: transparentScreenOptions,
  load: async () => {
    const {AddressLossesModal, t} = await import('./src/views/address-losses-modal');
    return {default: AddressLossesModal, title: t('address.title')};
  },
});
