import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import type {ScreenAddress} from '@lmco/smodule-navigation';
import {registerScreens, sheetScreenOptions} from '@lmco/smodule-navigation';
import {
  moduleDefinitionId,
  ORDER_RECEIPTS_MODAL,
  ORDER_SCREEN,
  SLOT_STARTING_SOON_SHIPMENTS,
} from './src/ids';
import type {OrderScreenFlags} from './src/state';

regModuleLoader(moduleDefinitionId, () => import('./src/module'));
regCustomersOwn({keys: [SLOT_STARTING_SOON_SHIPMENTS]});

/** The same as in links: whoever reloads the page, as one does while waiting, comes back by that link. */
const address: ScreenAddress = {
  path: 'order/:order/shipment/:shipment',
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
