import {m} from '@lmco/core-runtime';

/** Messages of a modal with a close button, one action button and pressable info rows. */
export const modalMsgs = m.messages({
  CLOSE_MODAL: m.payload('void'),
  HANDLE_ACTION_BUTTON_PRESS: m.payload('void'),
  HANDLE_ITEM_INFO_PRESS: m.payload<unknown>(),
  TRACK_MODAL_OPEN_EVENT: m.payload<unknown>(),
});

export const makeCloseModalMsg = modalMsgs.CLOSE_MODAL;
export const makeHandleActionButtonPressMsg = modalMsgs.HANDLE_ACTION_BUTTON_PRESS;
export const makeHandleItemInfoPressMsg = modalMsgs.HANDLE_ITEM_INFO_PRESS;
export const makeTrackModalOpenEventMsg = modalMsgs.TRACK_MODAL_OPEN_EVENT;
