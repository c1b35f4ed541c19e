import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {B2B_COMPANIES_SCREENS, CHOICE_KEY, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

// The running module hears of the end of the session itself.
regCustomersOwn({keys: [CHOICE_KEY]});

const {SELECT_MODAL, SELECT_MODAL_CHECKOUT} = B2B_COMPANIES_SCREENS;
const options = transparentScreenOptions;
const load = async () => {
  const {SelectScenarioModal, t} = await import('./src/views/select-scenario-modal');
  return {default: SelectScenarioModal, title: t('selectModal.title')};
};

registerScreens('RootStack', {
  name: SELECT_MODAL,
  options,
  initialParams: {screenTestID: SELECT_MODAL},
  load,
});
registerScreens('RootStack', {
  name: SELECT_MODAL_CHECKOUT,
  options,
  initialParams: {screenTestID: SELECT_MODAL_CHECKOUT},
  load,
});
