import {regModuleLoader} from '@lmco/core-runtime';
import {modalScreenOptions, registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import type {SelectionFlags} from './src/ids';
import {
  moduleDefinitionId,
  RESTAURANTS_SELECTION_NOT_FOUND,
  RESTAURANTS_SELECTION_SCREEN,
  SELECTION_LINK,
} from './src/ids';

regModuleLoader(moduleDefinitionId, () => import('./src/module'));
regLinkLoader([SELECTION_LINK], async () => (await import('./src/deeplink')).handleDeeplinks);

registerScreens('RootStack', [
  {
    name: RESTAURANTS_SELECTION_SCREEN,
    address: {
      path: 'restaurants/selections/:id',
      read: ({id}) => (id ? {flags: {restaurantsSelection: {id}, isDeepLink: true}} : undefined),
      // Without flags the screen shows an instance that is already running, and an address can't describe
      // that.
      write: ({flags}) => (flags ? {id: (flags as SelectionFlags).restaurantsSelection.id} : undefined),
    },
    load: async () => {
      const {RestaurantsSelectionScreen, t} = await import('./src/views/selection-screen');
      return {default: RestaurantsSelectionScreen, title: t('title')};
    },
  },
  {
    name: RESTAURANTS_SELECTION_NOT_FOUND,
    options: modalScreenOptions,
    load: async () => {
      const {RestaurantsSelectionNotFoundModal, t} = await import('./src/views/not-found-modal');
      return {default: RestaurantsSelectionNotFoundModal, title: t('gone.title')};
    },
  },
]);
