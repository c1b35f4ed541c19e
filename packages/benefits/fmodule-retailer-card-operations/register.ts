import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {ADD_RETAILER_CARD_MODAL, PHONE_AUTH_MODAL} from './src/ids';

const load = async () => {
  const {AddRetailerCardModal, t} = await import('./src/views/add-card-modal');
  return {default: AddRetailerCardModal, title: t('accessibility.screenName')};
};

registerScreens('RootStack', {name: ADD_RETAILER_CARD_MODAL, options: transparentScreenOptions, load});
registerScreens('RootStack', {name: PHONE_AUTH_MODAL, options: transparentScreenOptions, load});
