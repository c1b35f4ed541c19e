import {regModuleLoader} from '@lmco/core-runtime';
import {regProfileSection} from '@lmco/fmodule-profile';
import {registerScreens} from '@lmco/smodule-navigation';
import {definitionId, REFUND_DETAILS_SCREEN, REFUNDS_LIST_SCREEN} from './src/ids';
import {openRefunds} from './src/open';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('RootStack', [
  {
    name: REFUNDS_LIST_SCREEN,
    address: {path: 'profile/refunds', read: () => ({flags: {source: 'profile'}})},
    load: async () => {
      const {RefundsListScreenConnect, t} = await import('./src/views/refunds-list');
      return {default: RefundsListScreenConnect, title: t('title')};
    },
  },
  {
    name: REFUND_DETAILS_SCREEN,
    isRestoredAfterReload: true,
    load: async () => {
      const {RefundDetailsScreenConnect, t} = await import('./src/views/refund-details');
      return {default: RefundDetailsScreenConnect, title: t('details')};
    },
  },
]);

regProfileSection('refunds', {open: () => openRefunds({source: 'profile'})});
