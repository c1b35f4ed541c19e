import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {PositionCheck, PositionResult} from '@lmco/smodule-geolocation';

export const msgs = m.messages({
  TRIGGER_CHECK_GEOLOCATION_DISTANCE_TO_ADDRESS: m.payload<string>(),
  CHECK_GEOLOCATION_PERMISSIONS: m.payload<PositionResult>(),
  CHECK_POSITION_RESULT: m.payload<PositionCheck>(),
  popUpAllowed: m.payload('void'),
  IGNORE_POSITION_RESULT: m.payload('void'),
  SEND_ANALYTICS_EVENT: m.payload<string>(),
  NAVIGATE_BACK: m.payload('void'),
  NAVIGATE_TO_CHANGE_ADDRESS: m.payload('void'),
  ADDRESS_CHANGED: m.payload<ShipAddress | null>(),
});
export type Msg = MessageOf<typeof msgs>;

export const EMsgType = {
  TRIGGER_CHECK_GEOLOCATION_DISTANCE_TO_ADDRESS: msgs.TRIGGER_CHECK_GEOLOCATION_DISTANCE_TO_ADDRESS.type,
  CHECK_GEOLOCATION_PERMISSIONS: msgs.CHECK_GEOLOCATION_PERMISSIONS.type,
  CHECK_POSITION_RESULT: msgs.CHECK_POSITION_RESULT.type,
  IGNORE_POSITION_RESULT: msgs.IGNORE_POSITION_RESULT.type,
  SEND_ANALYTICS_EVENT: msgs.SEND_ANALYTICS_EVENT.type,
  NAVIGATE_BACK: msgs.NAVIGATE_BACK.type,
  NAVIGATE_TO_CHANGE_ADDRESS: msgs.NAVIGATE_TO_CHANGE_ADDRESS.type,
} as const;

export const makeTriggerCheckGeolocationDistanceToAddress =
  msgs.TRIGGER_CHECK_GEOLOCATION_DISTANCE_TO_ADDRESS;
export const makeIgnoreCheckPositionMessage = msgs.IGNORE_POSITION_RESULT;
export const makeNavigateBack = msgs.NAVIGATE_BACK;
export const makeNavigateToChangeAddress = msgs.NAVIGATE_TO_CHANGE_ADDRESS;
export const makeSendAddressConfirmationModalConfirmed = () =>
  msgs.SEND_ANALYTICS_EVENT('Address Confirmation Modal Confirmed');
export const makeSendAddressConfirmationModalCanceled = () =>
  msgs.SEND_ANALYTICS_EVENT('Address Confirmation Modal Canceled');
export const makeSendAddressConfirmationModalClosed = () =>
  msgs.SEND_ANALYTICS_EVENT('Address Confirmation Modal Closed');
