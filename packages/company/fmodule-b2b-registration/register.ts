import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {registerScreens, transparentScreenOptions, whiteScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {LINK_KINDS, moduleId, REGISTER_COMPANY_SCREENS, registration} from './src/ids';
import {msgs} from './src/messages';

const {ONBOARDING, REGISTER, ALREADY_EXIST, ACCESS_BY_DOCUMENTS} = REGISTER_COMPANY_SCREENS;
const slideInOptions = {...whiteScreenOptions, animation: 'slide_from_right'} as const;

regModuleLoader(moduleId, () => import('./src/module'));

regCustomerData({clear: () => registration.send(msgs.customerSignedOut())});

registerScreens('RootStack', {
  name: ONBOARDING,
  options: transparentScreenOptions,
  initialParams: {screenTestID: ONBOARDING},
  load: async () => {
    const {OnboardingScreen, t} = await import('./src/views/onboarding-screen');
    return {default: OnboardingScreen, title: t('onboarding.title')};
  },
});
registerScreens('RootStack', {
  name: REGISTER,
  isRestoredAfterReload: true,
  options: whiteScreenOptions,
  initialParams: {screenTestID: REGISTER},
  load: async () => {
    const {RegisterCompanyScreen, t} = await import('./src/views/register-company-screen');
    return {default: RegisterCompanyScreen, title: t('register.title')};
  },
});
registerScreens('RootStack', {
  name: ALREADY_EXIST,
  options: slideInOptions,
  initialParams: {screenTestID: ALREADY_EXIST},
  load: async () => {
    const {CompanyAlreadyExistScreen, t} = await import('./src/views/company-already-exist-screen');
    return {default: CompanyAlreadyExistScreen, title: t('exists.title')};
  },
});
registerScreens('RootStack', {
  name: ACCESS_BY_DOCUMENTS,
  options: slideInOptions,
  initialParams: {screenTestID: ACCESS_BY_DOCUMENTS},
  load: async () => {
    const {AccessByDocumentsScreen, t} = await import('./src/views/access-by-documents-screen');
    return {default: AccessByDocumentsScreen, title: t('documents.title')};
  },
});

regLinkLoader(LINK_KINDS, async () => (await import('./src/deeplinks')).handleDeeplinks);
