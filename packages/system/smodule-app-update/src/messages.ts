import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';

/** Where the update was recommended to the customer. */
export type UpdatePlace = 'modal' | 'banner' | 'screen';

export type CloseType = 'button' | 'gesture';

export const msgs = m.messages({
  SHOW_UPDATE_MODAL_IF_NEEDED: m.payload('void'),
  popUpAllowed: m.payload('void'),
  SOFT_MODAL_UPDATE_WAS_SHOWED: m.payload('void'),
  SOFT_BANNER_UPDATE_WAS_SHOWED: m.payload('void'),
  HARD_SCREEN_UPDATE_WAS_SHOWED: m.payload('void'),
  CLOSE_SOFT_UPDATE_MODAL: m.payload<{readonly closeType: CloseType}>(),
  UPDATE_BUTTON_PRESSED: m.payload<{readonly place: UpdatePlace}>(),
  RECEIVE_LAST_SHOW: m.payload<StoredText>(),
});
export type Msg = MessageOf<typeof msgs>;

export const MsgType = {
  SHOW_UPDATE_MODAL_IF_NEEDED: msgs.SHOW_UPDATE_MODAL_IF_NEEDED.type,
  SOFT_MODAL_UPDATE_WAS_SHOWED: msgs.SOFT_MODAL_UPDATE_WAS_SHOWED.type,
  SOFT_BANNER_UPDATE_WAS_SHOWED: msgs.SOFT_BANNER_UPDATE_WAS_SHOWED.type,
  HARD_SCREEN_UPDATE_WAS_SHOWED: msgs.HARD_SCREEN_UPDATE_WAS_SHOWED.type,
  CLOSE_SOFT_UPDATE_MODAL: msgs.CLOSE_SOFT_UPDATE_MODAL.type,
  UPDATE_BUTTON_PRESSED: msgs.UPDATE_BUTTON_PRESSED.type,
} as const;

export const makeShowUpdateModalIfNeeded = msgs.SHOW_UPDATE_MODAL_IF_NEEDED;
export const makeSoftModalUpdateWasShowed = msgs.SOFT_MODAL_UPDATE_WAS_SHOWED;
export const makeSoftBannerUpdateWasShowed = msgs.SOFT_BANNER_UPDATE_WAS_SHOWED;
export const makeHardScreenUpdateWasShowed = msgs.HARD_SCREEN_UPDATE_WAS_SHOWED;
export const makeCloseSoftUpdateModal = msgs.CLOSE_SOFT_UPDATE_MODAL;
export const makeUpdateButtonPressed = msgs.UPDATE_BUTTON_PRESSED;
