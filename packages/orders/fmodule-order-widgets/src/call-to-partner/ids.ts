import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {AssignedCallAnswer, CallContextAnswer} from '@lmco/fmodule-support-contacts';
import type {HttpAnswer} from '@lmco/smodule-http';

/** Whom a button calls, and about which order. */
export type CallToPartnerFlags = {
  /** "phone" if the number can be dialled directly. */
  readonly callType?: string | null | undefined;
  readonly callContext?: string | null | undefined;
  /** Title of the button. */
  readonly name: string;
  readonly phone: string;
  readonly shipmentNumber: string;
  readonly source: string;
  readonly orderNumber: string;
  readonly shipmentState: string;
  readonly retailerVertical?: string | null | undefined;
};

export type CallToPartnerState = {readonly type: 'READY' | 'LOADING'; readonly data: {readonly name: string}};

export const msgs = m.messages(
  {
    CALL_BUTTON_PRESS: m.payload('void'),
    callAssigned: m.payload<HttpAnswer<AssignedCallAnswer>>(),
    contextReceived: m.payload<HttpAnswer<CallContextAnswer>>(),
  },
  'call-to-partner',
);
export type CallToPartnerMsg = MessageOf<typeof msgs>;

export const EMsgType = {CALL_BUTTON_PRESS: msgs.CALL_BUTTON_PRESS.type} as const;
export const makeCallButtonPressMsg = msgs.CALL_BUTTON_PRESS;

export const callToPartner = multiModule<CallToPartnerMsg, CallToPartnerState, CallToPartnerFlags>(
  'fmodule-call-to-partner',
);
export const {moduleId: definitionId} = callToPartner;
