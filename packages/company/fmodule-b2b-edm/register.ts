import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {moduleId as connectId, EDM_CONNECT_SCREENS} from './src/connect/ids';
import {EDM_STATUSES_SCREENS, moduleId as statusesId} from './src/statuses/ids';

regModuleLoader(connectId, () => import('./src/connect/module'));
regModuleLoader(statusesId, () => import('./src/statuses/module'));

const slideInOptions = {...whiteScreenOptions, animation: 'slide_from_right'} as const;

const loadSearch = () => import('./src/connect/views/search-screens');
const loadResultScreens = () => import('./src/connect/views/outcome-screens');

const {CONNECT_EDM, SEARCH_OPERATORS, SEARCH_SUBDIVISIONS, CONNECT_OPERATOR_SUCCESS, ERROR_SCREEN} =
  EDM_CONNECT_SCREENS;
const {MAIN_SCREEN, MORE_INFO} = EDM_STATUSES_SCREENS;

registerScreens('RootStack', [
  {
    name: CONNECT_EDM,
    isRestoredAfterReload: true,
    initialParams: {screenTestID: CONNECT_EDM},
    options: whiteScreenOptions,
    load: async () => {
      const {ConnectEdmScreen, t} = await import('./src/connect/views/connect-edm-screen');
      return {default: ConnectEdmScreen, title: t('title')};
    },
  },
  {
    name: SEARCH_OPERATORS,
    initialParams: {screenTestID: SEARCH_OPERATORS},
    options: slideInOptions,
    load: async () => {
      const {SearchEdmOperatorScreen, t} = await loadSearch();
      return {default: SearchEdmOperatorScreen, title: t('connectEdm.operator.search')};
    },
  },
  {
    name: SEARCH_SUBDIVISIONS,
    initialParams: {screenTestID: SEARCH_SUBDIVISIONS},
    options: slideInOptions,
    load: async () => {
      const {SearchSubdivisionsScreen, t} = await loadSearch();
      return {default: SearchSubdivisionsScreen, title: t('connectEdm.subdivision.search')};
    },
  },
  {
    name: CONNECT_OPERATOR_SUCCESS,
    initialParams: {screenTestID: CONNECT_OPERATOR_SUCCESS},
    options: slideInOptions,
    load: async () => {
      const {ConnectEdmSuccessScreen, t} = await loadResultScreens();
      return {default: ConnectEdmSuccessScreen, title: t('title')};
    },
  },
  {
    name: ERROR_SCREEN,
    initialParams: {screenTestID: ERROR_SCREEN},
    options: whiteScreenOptions,
    load: async () => {
      const {ErrorScreen, t} = await loadResultScreens();
      return {default: ErrorScreen, title: t('title')};
    },
  },
  {
    name: MAIN_SCREEN,
    isRestoredAfterReload: true,
    initialParams: {screenTestID: MAIN_SCREEN},
    load: async () => {
      const {BranchesScreen, t} = await import('./src/statuses/views/branches-screen');
      return {default: BranchesScreen, title: t('title')};
    },
  },
  {
    name: MORE_INFO,
    initialParams: {screenTestID: MORE_INFO},
    options: {animation: 'slide_from_right'},
    load: async () => {
      const {BranchMoreInfoScreen, t} = await import('./src/statuses/views/branch-more-info-screen');
      return {default: BranchMoreInfoScreen, title: t('title')};
    },
  },
]);
