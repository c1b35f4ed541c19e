/*
 * Registers the module that creates a new card and its checkout screen, both loaded on demand,
 * with the title arriving alongside the screen.
 */
import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {definitionId, NEW_CARD_CREATION_SCREEN} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('CheckoutStack', {
  name: NEW_CARD_CREATION_SCREEN,
  load: async () => {
    const {NewCardCreationScreen, t} = await import('./src/views/new-card-creation-screen');
    return {default: NewCardCreationScreen, title: t('title')};
  },
});
