import * as z from '@lmco/core-schema';
import {t} from './texts';

export const MediaAssetSchema = z.object({
  uri: z.string(),
  type: z.string(),
  mimeType: z.string(),
  fileName: z.string(),
});

/** The customer's feedback on a delivery. */
export const commentFormSchema = z.object({
  comment: z.mapped(
    z.string().check(z.refine(comment => comment.trim() !== '', t('commentErrorText'))),
    comment => comment.trim(),
  ),
});

export const formSchema = z.extend(commentFormSchema, {media: z.array(MediaAssetSchema)});
