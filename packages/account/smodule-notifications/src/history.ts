import * as z from '@lmco/core-schema';

export const TabsDTOSchema = {
  key: 'NotificationsTabs',
  shape: z.validItems(
    z.object({key: z.string(), view: z.string(), unreadCount: z.number(), totalCount: z.number()}),
  ),
};
export type Tabs = z.infer<typeof TabsDTOSchema.shape>;

const NotificationDTOSchema = z.object({
  id: z.number(),
  sentTime: z.string(),
  title: z.string(),
  body: z.string(),
  uuid: z.string(),
  /** The link that the notification opens. */
  data: z.optional(z.object({link: z.string()})),
  status: z.optional(z.catch(z.optional(z.enum(['read', 'unread', 'expired'])), undefined)),
});
export type NotificationRecord = z.infer<typeof NotificationDTOSchema>;

export const PageDTOSchema = {
  key: 'NotificationsPage',
  shape: z.object({
    items: z.validItems(NotificationDTOSchema),
    isLastBatch: z.boolean(),
    count: z.number(),
    isMarketingConsentGiven: z.boolean(),
  }),
};
export type Page = z.infer<typeof PageDTOSchema.shape>;

/** The last list that the notification centre showed, from its first tab. */
export type History = {readonly tabs: Tabs; readonly page: Page};
