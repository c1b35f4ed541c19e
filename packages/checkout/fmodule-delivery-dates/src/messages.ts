import type {AppStateChange} from '@lmco/core-device';
import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {FullShippingRatesAnswer, ShippingRate, ShippingRatesAnswer} from './server';
import type {DeliverySlot} from './state';

/** Hears whether the hours that were asked for have come. */
export type ReloadInvoker = Invoker<{readonly ok: boolean}>;

/** A slot of the block, or a whole rate: the choice by day knows windows that the block has never seen. */
export type PressedSlot = Pick<DeliverySlot, 'id'> | ShippingRate;

export const msgs = m.messages({
  // Of the views.
  FastestDeliverySlotPressed: m.payload('void'),
  AnotherDaysDeliverySlotPressed: m.payload<{readonly selectedPaymentTool?: unknown}>(),
  DeliverySlotPressed: m.payload<PressedSlot>(),
  CarouselSetTabIndex: m.payload<{readonly index: number}>(),
  RetryButtonPressed: m.payload('void'),
  Reload: m.payload<{readonly invoker?: ReloadInvoker | undefined; readonly notice?: string | undefined}>(),

  // Of the service.
  InitialShippingRatesReceived: m.payload<HttpAnswer<FullShippingRatesAnswer>>(),
  CarouselTabLoaded: m.payload<HttpAnswer<ShippingRatesAnswer, {readonly index: number}>>(),

  // Of others.
  /** Nothing when the order has taken the window. */
  OrderDeliveryWindowUpdated: m.payload<{readonly error?: Error} | undefined>(),
  OrderChanged: m.payload<{readonly msgType: string}>(),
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
