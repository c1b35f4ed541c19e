import type {PickedMedia} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CommentPhoto, Draft} from './state';

export const msgs = m.messages({
  /** The app has ended while the customer wrote, or it has failed after they had left. */
  draftFound: m.payload<Draft>(),
  textChanged: m.payload<string>(),
  addPhotos: m.payload('void'),
  photosPicked: m.payload<readonly PickedMedia[]>(),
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
    keepUnsent: e.payload<Draft>(),
    /** For the page of the parcel with this id, which has it from then on. */
    takeUnsent: e.payload<string>(),
  },
  'fmodule-claim-comment',
);
