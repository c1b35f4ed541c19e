import {regModuleLoader} from '@lmco/core-runtime';
import {regOrderPlaced} from '@lmco/smodule-current-order';
import {modalScreenOptions, registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {ThankYouPageScreens, thankYou, thankYouModuleId} from './src/ids';

regModuleLoader(thankYouModuleId, () => import('./src/module'));

regOrderPlaced(({number}) => thankYou.start({flags: {orderNumber: number}}));

registerScreens('RootStack', {
  name: ThankYouPageScreens.THANK_YOU_SCREEN,
  options: {...modalScreenOptions, ...whiteScreenOptions},
  load: async () => {
    const {ThankYouPage, t} = await import('./src/views/thank-you-page');
    return {default: ThankYouPage, title: t('title')};
  },
});
