import type {MessageOf} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';

export type State = {
  /** The customer hasn't closed the warning since the app started. */
  readonly needToShowGatewayWarning: boolean;
};

export const msgs = m.messages({CHANGE_SHOWN_WARNING: m.payload<boolean>()});
export type Msg = MessageOf<typeof msgs>;
export const MsgType = {CHANGE_SHOWN_WARNING: msgs.CHANGE_SHOWN_WARNING.type} as const;
export const makeChangeShownWarningMsg = msgs.CHANGE_SHOWN_WARNING;

export const gatewayWarning = lateModule<Msg, State>('payment-tools-gateway-warning', 'smodule');
export const {moduleId, id: instanceModuleId} = gatewayWarning;
