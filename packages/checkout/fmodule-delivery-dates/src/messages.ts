import type {AppStateChange} from '@lmco/core-device';
import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {FullShippingRatesAnswer, ShippingRate, ShippingRatesAnswer} from './server';
import type {DeliverySlot} from './state';

/** Receives whether the requested time slots have arrived. */
export type ReloadInvoker = Invoker<{readonly ok: boolean}>;

/**
 * A slot of this block, or a whole rate: the screen for choosing by day may have time slots that this block
 * doesn't know.
 */
export type PressedSlot = Pick<DeliverySlot, 'id'> | ShippingRate;

export const msgs = m.messages({
  // Sent by the views.
  FastestDeliverySlotPressed: m.payload('void'),
  AnotherDaysDeliverySlotPressed: m.payload<{readonly selectedPaymentTool?: unknown}>(),
  DeliverySlotPressed: m.payload<PressedSlot>(),
  CarouselSetTabIndex: m.payload<{readonly index: number}>(),
  RetryButtonPressed: m.payload('void'),
  Reload: m.payload<{readonly invoker?: ReloadInvoker | undefined; readonly notice?: string | undefined}>(),

  // Responses from the server.
  InitialShippingRatesReceived: m.payload<HttpAnswer<FullShippingRatesAnswer>>(),
  CarouselTabLoaded: m.payload<HttpAnswer<ShippingRatesAnswer, {readonly date: string}>>(),

  // Sent by other modules.
  /** `undefined` if the order has accepted the time slot. */
  OrderDeliveryWindowUpdated: m.payload<{readonly error?: Error} | undefined>(),
  OrderChanged: m.payload<{readonly msgType: string}>(),
  selectSlotOfOrder: m.payload('void'),
  B2BCompanyChanged: m.payload<unknown>(),
  AppStateChanged: m.payload<AppStateChange>(),
  InternetChanged: m.payload<InternetStatus>(),
});
export type Msg = MessageOf<typeof msgs>;

export const setCarouselIndex = msgs.CarouselSetTabIndex;
export const retryButtonPressedMsg = msgs.RetryButtonPressed();
export const fastestDeliverySlotPressedMsg = msgs.FastestDeliverySlotPressed();
export const makeDeliverySlotPressed = msgs.DeliverySlotPressed;
export const makeAnotherDaysDeliverySlotPressedMsg = (selectedPaymentTool?: unknown) =>
  msgs.AnotherDaysDeliverySlotPressed({selectedPaymentTool});
export const makeReloadMsg = (invoker?: ReloadInvoker, notice?: string) => msgs.Reload({invoker, notice});
