import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ShippingRate, ShippingRatesAnswer} from '@lmco/fmodule-delivery-dates';
import type {HttpAnswer} from '@lmco/smodule-http';

/** The requested day. Empty for the first day that has time slots. */
export type DayExtra = {readonly key: string};

export const msgs = m.messages({
  BackPressed: m.payload('void'),
  Reload: m.payload('void'),
  IndexChanged: m.payload<number>(),
  WindowSelected: m.payload<ShippingRate>(),
  ApplySelection: m.payload('void'),
  RatesReceived: m.payload<HttpAnswer<ShippingRatesAnswer, DayExtra>>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeBackPressedMsg = msgs.BackPressed;
export const makeReloadPressedMsg = msgs.Reload;
export const makeIndexChangedMsg = msgs.IndexChanged;
export const makeWindowSelectedMsg = msgs.WindowSelected;
export const makeApplySelectionMsg = msgs.ApplySelection;
