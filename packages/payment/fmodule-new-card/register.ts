import {registerScreens, transparentScreenOptions, whiteScreenOptions} from '@lmco/smodule-navigation';
import {DEBT_NEW_CARD_ADDING} from '@lmco/smodule-user-debt';
import {NEW_CARD_ADDING_SCREEN, PAYMENT_TOOLS_ERROR_MODAL, TIPS_NEW_CARD_ADDING} from './src/ids';

const load = async () => {
  const {NewCardAddingScreenConnected, t} = await import('./src/views/new-card-adding-screen');
  return {default: NewCardAddingScreenConnected, title: t('header')};
};

registerScreens('CheckoutStack', {name: NEW_CARD_ADDING_SCREEN, options: whiteScreenOptions, load});
// Debts and tips are paid outside a checkout.
registerScreens('RootStack', [
  {name: DEBT_NEW_CARD_ADDING, options: whiteScreenOptions, load},
  {name: TIPS_NEW_CARD_ADDING, options: whiteScreenOptions, load},
]);

registerScreens('RootStack', {
  name: PAYMENT_TOOLS_ERROR_MODAL,
  options: transparentScreenOptions,
  initialParams: {screenTestID: PAYMENT_TOOLS_ERROR_MODAL},
  load: async () => {
    const {CardAddingErrorBottomSheet, t} = await import('./src/views/card-adding-error');
    return {default: CardAddingErrorBottomSheet, title: t('errorTitle')};
  },
});
