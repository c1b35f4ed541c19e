import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {
  ADS_LEAD_FORM,
  ADS_LEAD_FORM_MULTISELECTION_LIST_SCREEN,
  ADS_LEAD_FORM_SELECTION_LIST_SCREEN,
  DEEPLINK_NAME,
  moduleId,
} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));
regLinkLoader([DEEPLINK_NAME], async () => (await import('./src/deeplink')).deeplinkHandler);

registerScreens('RootStack', [
  {
    name: ADS_LEAD_FORM,
    options: transparentScreenOptions,
    load: async () => {
      const {AdsLeadFormScreen, t} = await import('./src/views/lead-form-screen');
      return {default: AdsLeadFormScreen, title: t('title')};
    },
  },
  {
    name: ADS_LEAD_FORM_SELECTION_LIST_SCREEN,
    options: transparentScreenOptions,
    load: async () => (await import('./src/views/answer-screens')).SelectionListScreen,
  },
  {
    name: ADS_LEAD_FORM_MULTISELECTION_LIST_SCREEN,
    options: transparentScreenOptions,
    load: async () => (await import('./src/views/answer-screens')).MultiSelectionListScreen,
  },
]);
