import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import type {ScreenAddress} from '@lmco/smodule-navigation';
import {registerScreens, sheetScreenOptions} from '@lmco/smodule-navigation';
import {getLinkedOrderFlags} from '@lmco/smodule-order-widgets';
import {
  moduleDefinitionId,
  ORDER_RECEIPTS_MODAL,
  ORDER_SCREEN,
  SLOT_STARTING_SOON_SHIPMENTS,
} from './src/ids';
import type {OrderScreenFlags} from './src/state';

regModuleLoader(moduleDefinitionId, () => import('./src/module'));
regCustomerData({keys: [SLOT_STARTING_SOON_SHIPMENTS]});

const NUMBER = /^[A-Z]\d+(-\d+)?$/;

/**
 * The same URL as in links. A customer who waits for an order often reloads the page, and this opens the
 * order at once, while a link is handled only after the app has started. URLs with more parameters, such as
 * those from a bank, are left to their own handlers.
 */
const address: ScreenAddress = {
  path: 'order/:order/shipment/:shipment',
  read: ({order = '', shipment = '', ...more}) =>
    NUMBER.test(order) && NUMBER.test(shipment) && Object.keys(more).length === 0
      ? {flags: getLinkedOrderFlags({orderId: order, shipmentNumber: shipment})}
      : undefined,
  write: ({flags}) => {
    const {orderId, shipmentNumber} = (flags ?? {}) as Partial<OrderScreenFlags>;
    return {order: orderId, shipment: shipmentNumber};
  },
};

registerScreens('RootStack', [
  {
    name: ORDER_SCREEN,
    address,
    load: async () => {
      const {OrderScreen, t} = await import('./src/views/order-screen');
      return {default: OrderScreen, title: t('title')};
    },
  },
  {
    name: ORDER_RECEIPTS_MODAL,
    // The bottom sheet has its own animation and its own gesture to close it.
    options: {...sheetScreenOptions, gestureEnabled: false},
    load: async () => {
      const {ReceiptModal, t} = await import('./src/views/receipt-modal');
      return {default: ReceiptModal, title: t('receipts')};
    },
  },
]);
