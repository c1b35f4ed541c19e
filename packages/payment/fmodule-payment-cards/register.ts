import {regModuleLoader} from '@lmco/core-runtime';
import {regProfileSection} from '@lmco/fmodule-profile';
import {makeNavigateEffect, registerScreens} from '@lmco/smodule-navigation';
import {PAYMENT_CARDS_SCREEN, paymentCards} from './src/ids';

regModuleLoader(paymentCards.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: PAYMENT_CARDS_SCREEN,
  address: {path: 'profile/cards', read: () => ({})},
  load: async () => {
    const {PaymentCardsView, t} = await import('./src/views/payment-cards-screen');
    return {default: PaymentCardsView, title: t('title')};
  },
});

regProfileSection('bankCards', {open: () => makeNavigateEffect({name: PAYMENT_CARDS_SCREEN})});
