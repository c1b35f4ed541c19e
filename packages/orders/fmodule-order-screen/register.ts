import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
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
regCustomersOwn({keys: [SLOT_STARTING_SOON_SHIPMENTS]});

const NUMBER = /^[A-Z]\d+(-\d+)?$/;

/**
 * The same as in links. Whoever reloads the page, as one does while waiting, is there at once: a link is followed only when
 * the start is over. One that says more, as that of a bank, is left to those who read it.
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
    // The sheet moves by itself, and closes by itself.
    options: {...sheetScreenOptions, gestureEnabled: false},
    load: async () => {
      const {ReceiptModal, t} = await import('./src/views/receipt-modal');
      return {default: ReceiptModal, title: t('receipts')};
    },
  },
]);
