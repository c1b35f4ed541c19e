import {regModuleLoader} from '@lmco/core-runtime';
import {publicOrderWidgetsDeprecatedApi, regOrderAction} from '@lmco/smodule-order-widgets';
import {definitionId} from './src/ids';
import {openAdditionalOrder} from './src/open';
import {regOpenOrdersCheck} from './src/open-orders';

regModuleLoader(definitionId, () => import('./src/module'));
regOrderAction('additionalOrder', {open: openAdditionalOrder});
regOpenOrdersCheck(
  () => publicOrderWidgetsDeprecatedApi.getOrderWidgets()?.some(({merge}) => merge?.possible) ?? false,
);
