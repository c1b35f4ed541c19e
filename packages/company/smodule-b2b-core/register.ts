import {none, regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {EHTTPMethod, regErrorResponseWatcher} from '@lmco/smodule-http';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {publicB2BCoreApi} from './src/api';
import {B2B_COMPANIES_SCREENS, moduleId, SELECTED_COMPANY_KEY} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

const COMPANY_PATHS = /^(b2b\/(companies\/{|documents|edm)|orders\/{[^/]+\/company)/;

// Only the stored choice is deleted here. The running module handles the end of the session itself.
regCustomerData({keys: [SELECTED_COMPANY_KEY]});

// A 404 on a company's path means that the customer has left the company on another device. `DELETE` is
// excluded, because then they are leaving it here.
regErrorResponseWatcher(({method, path: {template}}, status) =>
  status === 404 && method !== EHTTPMethod.DELETE && COMPANY_PATHS.test(template)
    ? publicB2BCoreApi.refreshCompanies()
    : none(),
);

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
