export {
  makeCloseModalMsg,
  makeHandleActionButtonPressMsg,
  makeHandleItemInfoPressMsg,
  makeTrackModalOpenEventMsg,
  modalMsgs,
} from './src/messages';
export {selectModalState} from './src/select-modal-state';
