import * as z from '@lmco/core-schema';

/** The kind that contains the total. */
export const SUMM_TYPE = 'summ';

export const UnreadDTOSchema = z.object({
  count: z.number(),
  totalCount: z.number(),
  notificationType: z.string(),
});
export type UnreadCount = z.infer<typeof UnreadDTOSchema>;

export const UnreadsDTOSchema = {key: 'NotificationsUnread', shape: z.validItems(UnreadDTOSchema)};
