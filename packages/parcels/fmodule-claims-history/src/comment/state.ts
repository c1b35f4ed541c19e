import * as z from '@lmco/core-schema';
import {MediaAssetSchema} from '../comment-form';

export type CommentFlags = {readonly claimId: string};

/** Photos go out one by one while the customer still writes: a bad network loses one, not all. */
const PhotoSchema = z.extend(MediaAssetSchema, {
  id: z.string(),
  status: z.enum(['sending', 'sent', 'failed']),
});
export type CommentPhoto = z.infer<typeof PhotoSchema>;

export const DraftSchema = z.object({
  /** The service keeps one comment by this name, however often it comes: the last one holds. */
  id: z.string(),
  claimId: z.string(),
  comment: z.string(),
  photos: z.array(PhotoSchema),
});
export type Draft = z.infer<typeof DraftSchema>;

export type CommentState = Draft & {
  readonly mistake?: string | undefined;
  readonly isSending: boolean;
};

/** There is something to lose. What has left arrives, whoever closes the page; until the photos are there it waits for them. */
export const hasNews = ({comment, photos, isSending}: CommentState): boolean =>
  (comment.trim() !== '' || photos.length > 0) &&
  !(isSending && photos.every(({status}) => status === 'sent'));

export const MAX_PHOTOS = 5;
