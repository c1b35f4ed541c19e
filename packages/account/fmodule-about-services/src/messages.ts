import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

/** `anchor` is the section to open on the page about delivery and payment. */
type DeliveryConditions = {readonly anchor?: string};

const msgs = m.messages(
  {
    GO_BACK: m.payload('void'),
    OPEN_URL: m.payload<string>(),
    DOLYAME_PRESS: m.payload('void'),
    DELIVERY_CONDITIONS_BUTTON_PRESSED: m.payload<DeliveryConditions>(),
  },
  'fmodule-about-services',
);
export type Msg = MessageOf<typeof msgs>;

export const goBack = msgs.GO_BACK();
export const makeOpenUrl = msgs.OPEN_URL;
export const onDolyamePress = msgs.DOLYAME_PRESS();
export const makeDeliveryConditionsButtonPressedMsg = msgs.DELIVERY_CONDITIONS_BUTTON_PRESSED;
