import type {PickedMedia} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CommentPhoto, Draft} from './state';

export const msgs = m.messages({
  /** The app was closed while the customer was writing, or sending failed after they had left. */
  draftFound: m.payload<Draft>(),
  textChanged: m.payload<string>(),
  addPhotos: m.payload('void'),
  photosPicked: m.payload<readonly PickedMedia[]>(),
  pickingFailed: m.payload('void'),
  photoRead: m.payload<{readonly id: string; readonly content: string}>(),
  photoUnreadable: m.payload<string>(),
  photoSent: m.payload<HttpAnswer<unknown, string>>(),
  retryPhoto: m.payload<string>(),
  removePhoto: m.payload<string>(),
  send: m.payload('void'),
  sent: m.payload<HttpAnswer>(),
});
export type CommentMsg = MessageOf<typeof msgs>;

export const effects = e.effects(
  {
    pickPhotos: e.payload<{readonly count: number}>(),
    readPhoto: e.payload<CommentPhoto>(),
    saveUnsent: e.payload<Draft>(),
    /** Moves the unsent comment from the storage to the page of the claim with this id. */
    restoreUnsent: e.payload<string>(),
  },
  'fmodule-claim-comment',
);
