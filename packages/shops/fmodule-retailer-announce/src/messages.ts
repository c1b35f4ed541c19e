import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AnnounceContent} from './server';

export const msgs = m.messages({
  handleAnnounceHasBeenShowedItemResponse: m.payload<StoredText>(),
  handleInfoResponse: m.payload<HttpAnswer<AnnounceContent>>(),
  popUpAllowed: m.payload('void'),
  /** The announcement didn't get its turn among the pop-ups in time. */
  popUpTimedOut: m.payload('void'),
  modalViewed: m.payload('void'),
  navigateToAddCardModal: m.payload('void'),
  hintClicked: m.payload<{readonly link: string}>(),
  closeModal: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
