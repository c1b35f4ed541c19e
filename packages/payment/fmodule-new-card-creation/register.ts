import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {definitionId, NEW_CARD_CREATION_SCREEN} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('CheckoutStack', {
  name: NEW_CARD_CREATION_SCREEN,
  options: whiteScreenOptions,
  load: async () => {
    const {NewCardCreationScreen, t} = await import('./src/views/new-card-creation-screen');
    return {default: NewCardCreationScreen, title: t('title')};
  },
});
