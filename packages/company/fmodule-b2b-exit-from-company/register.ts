/*
 * Registers the module for leaving a company and its three screens without loading their code. The
 * module and each screen are imported on demand, so only the ids and options are needed up front.
 * Every screen gets its own name as `screenTestID`, and all of them share the same transparent
 * options.
 */
import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {EXIT_FROM_COMPANY_SCREENS, moduleId} from './src/ids';

const {MAIN, SELECT_REPRESENTATIVE, CREATE_CONTACTS} = EXIT_FROM_COMPANY_SCREENS;
const options = transparentScreenOptions;

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: MAIN,
  options,
  initialParams: {screenTestID: MAIN},
  // The title comes from the same import as the screen, so the texts aren't loaded before the
  // screen is needed either.
  load: async () => {
    const {ExitFromCompanyScreen, t} = await import('./src/views/exit-from-company-modal');
    return {default: ExitFromCompanyScreen, title: t('exit.planing.title')};
  },
});
registerScreens('RootStack', {
  name: SELECT_REPRESENTATIVE,
  options,
  initialParams: {screenTestID: SELECT_REPRESENTATIVE},
  load: async () => {
    const {SelectRepresentativeScreen, t} = await import('./src/views/select-representative-modal');
    return {default: SelectRepresentativeScreen, title: t('representatives.title')};
  },
});
registerScreens('RootStack', {
  name: CREATE_CONTACTS,
  options,
  initialParams: {screenTestID: CREATE_CONTACTS},
  load: async () => {
    const {CreateCompanyContactsScreen, t} = await import('./src/views/create-company-contacts-modal');
    return {default: CreateCompanyContactsScreen, title: t('contacts.title')};
  },
});
