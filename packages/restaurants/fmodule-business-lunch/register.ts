import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {BATCH_EFFECTS} from './src/batch/effects';
import {
  COMBO_FILTERS_SCREEN,
  COMBO_LINK,
  COMBO_LIST_SCREEN,
  comboEntrypoint,
  RESTAURANTS_COMBO_CUSTOMIZATION,
  RESTAURANTS_COMBO_OPTIONS,
  RESTAURANTS_COMBO_SETTINGS,
} from './src/ids';
import {comboOnboarding} from './src/onboarding/ids';

regModuleLoader(comboEntrypoint.moduleId, () => import('./src/entry/module'));
regModuleLoader(comboOnboarding.moduleId, () => import('./src/onboarding/module'));
regEffectLoader(BATCH_EFFECTS, () => import('./src/batch/handlers'));
regLinkLoader([COMBO_LINK], async () => (await import('./src/deeplink')).handleDeeplinks);

registerScreens('RootStack', [
  {
    name: COMBO_LIST_SCREEN,
    address: {
      path: 'lunch',
      read: () => ({flags: {source: 'link'}}),
      // Without flags the screen shows an instance that is already running, and an address can't describe
      // that.
      write: ({flags}) => (flags ? {} : undefined),
    },
    load: async () => {
      const {ComboListScreen, t} = await import('./src/list/views/list-screen');
      return {default: ComboListScreen, title: t('title')};
    },
  },
  {
    name: COMBO_FILTERS_SCREEN,
    load: async () => {
      const {ComboFiltersScreen, t} = await import('./src/filters/views/filters-screen');
      return {default: ComboFiltersScreen, title: t('filtersScreen.title')};
    },
  },
  {
    name: RESTAURANTS_COMBO_SETTINGS,
    isRestoredAfterReload: true,
    load: async () => {
      const {ComboSettingsScreen, t} = await import('./src/settings/views/settings-screen');
      return {default: ComboSettingsScreen, title: t('title')};
    },
  },
  {
    name: RESTAURANTS_COMBO_CUSTOMIZATION,
    options: transparentScreenOptions,
    load: async () => {
      const {ComboCustomizationScreen, t} = await import('./src/customization/views/customization-screen');
      return {default: ComboCustomizationScreen, title: t('title')};
    },
  },
  {
    name: RESTAURANTS_COMBO_OPTIONS,
    options: transparentScreenOptions,
    load: async () => {
      const {ComboOptionsScreenConnected, t} = await import('./src/options/views/options-screen');
      return {default: ComboOptionsScreenConnected, title: t('title')};
    },
  },
]);
