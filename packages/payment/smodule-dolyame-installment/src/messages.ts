import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {InfoParams} from './ids';
import type {InstallmentModel} from './state';

const table = m.messages({
  /** The new state, for a store that contains a copy of the model. */
  SYNC_TO_ZERP1: m.payload<InstallmentModel>(),
  ORDER_CHANGE: m.payload<unknown>(),
  STORE_CHANGE: m.payload<unknown>(),

  OPEN_MODAL: m.payload<InfoParams>(),
  MODAL_OPENED: m.payload<InfoParams>(),
  /** The customer wants to read more about instalments. */
  ACTION_PRESS: m.payload<InfoParams>(),
  MAKE_BNPL_MAIN_BUTTON_PRESS: m.payload<InfoParams>(),
  CLOSE_MODAL_WITH_ANALYTICS: m.payload<InfoParams>(),

  CHECKOUT_INSTALLMENT_VIEWED: m.payload<{readonly shipmentNumber: string}>(),
  /** The customer has chosen to pay the order in instalments. */
  CHECKOUT_INSTALLMENT_SWITCH_ON: m.payload<{readonly totalPrice: number}>(),
});
export type Msg = MessageOf<typeof table>;

export const msgs = {
  syncToZerp1: table.SYNC_TO_ZERP1,
  orderChange: table.ORDER_CHANGE,
  storeChange: table.STORE_CHANGE,
  openModal: table.OPEN_MODAL,
  modalOpened: table.MODAL_OPENED,
  actionPress: table.ACTION_PRESS,
  checkoutInstallmentViewed: table.CHECKOUT_INSTALLMENT_VIEWED,
  checkoutInstallmentSwitchOn: table.CHECKOUT_INSTALLMENT_SWITCH_ON,
  closeModalWithAnalytics: table.CLOSE_MODAL_WITH_ANALYTICS,
  makeBNPLMainButtonPress: table.MAKE_BNPL_MAIN_BUTTON_PRESS,
};
