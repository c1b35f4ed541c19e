import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {publicOrderWidgetsDeprecatedApi, regOrderAction} from '@lmco/smodule-order-widgets';
import {additionalOrder, definitionId, PENDING_PRODUCTS_KEY} from './src/ids';
import {msgs} from './src/messages';
import {openAdditionalOrder} from './src/open';
import {regOpenOrdersCheck} from './src/open-orders';

regModuleLoader(definitionId, () => import('./src/module'));
regCustomerData({keys: [PENDING_PRODUCTS_KEY], clear: () => additionalOrder.send(msgs.customerLeft())});
regOrderAction('additionalOrder', {open: openAdditionalOrder});
regOpenOrdersCheck(
  () => publicOrderWidgetsDeprecatedApi.getOrderWidgets()?.some(({merge}) => merge?.possible) ?? false,
);
