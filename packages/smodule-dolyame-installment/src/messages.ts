import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {InfoParams} from './ids';
import type {InstallmentModel} from './state';

export const msgs = m.messages({
  /** For whoever mirrors the model: its new state. */
  SYNC_TO_ZERP1: m.payload<InstallmentModel>(),
  ORDER_CHANGE: m.payload<unknown>(),
  STORE_CHANGE: m.payload<unknown>(),

  OPEN_MODAL: m.payload<InfoParams>(),
  MODAL_OPENED: m.payload<InfoParams>(),
  /** More about the service. */
  ACTION_PRESS: m.payload<InfoParams>(),
  MAKE_BNPL_MAIN_BUTTON_PRESS: m.payload<InfoParams>(),
  CLOSE_MODAL_WITH_ANALYTICS: m.payload<InfoParams>(),

  CHECKOUT_INSTALLMENT_VIEWED: m.payload<{readonly shipmentNumber: string}>(),
  /** The order is to be paid in parts now. */
  CHECKOUT_INSTALLMENT_SWITCH_ON: m.payload<{readonly totalPrice: number}>(),
});
export type Msg = MessageOf<typeof msgs>;
