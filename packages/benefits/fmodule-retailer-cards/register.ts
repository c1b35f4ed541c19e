import {regModuleLoader} from '@lmco/core-runtime';
import {regProfileSection} from '@lmco/fmodule-profile';
import {
  EScreens,
  makeNavigateEffect,
  registerScreens,
  transparentScreenOptions,
} from '@lmco/smodule-navigation';
import {REGISTERED_CARD_MODAL, retailerCards} from './src/ids';

regModuleLoader(retailerCards.moduleId, () => import('./src/list/module'));

registerScreens('RootStack', {
  name: EScreens.RETAILER_CARDS,
  address: {path: 'profile/loyalty-cards', read: () => ({})},
  load: async () => {
    const {RetailerCards, t} = await import('./src/list/views/retailer-cards');
    return {default: RetailerCards, title: t('title')};
  },
});
registerScreens('RootStack', {
  name: REGISTERED_CARD_MODAL,
  options: transparentScreenOptions,
  load: async () => {
    const {RegisteredCardModal, t} = await import('./src/registered/registered-card-modal');
    return {default: RegisteredCardModal, title: t('title')};
  },
});

regProfileSection('retailerCards', {
  open: () => makeNavigateEffect({name: EScreens.RETAILER_CARDS, params: {flags: {source: 'profile'}}}),
});
