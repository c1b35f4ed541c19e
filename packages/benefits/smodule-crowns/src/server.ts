import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

export const statusPath = endpoint`crowns/status`;
export const infoPath = endpoint`crowns`;

/** What a customer has reached in a month. */
export const crownTypes = ['NONE', 'DEFAULT', 'SILVER', 'GOLD'] as const;
export type CrownType = (typeof crownTypes)[number];

export const CrownsStatusHttpSchema = {
  key: 'CrownsStatus',
  shape: z.object({data: z.object({crownType: z.enum(crownTypes)})}),
};
export type CrownsStatusAnswer = z.infer<typeof CrownsStatusHttpSchema.shape>;

const progressSchema = z.object({
  id: z.number(),
  text: z.string(),
  color: z.string(),
  /** In percent. */
  percentage: z.number(),
  description: z.string(),
});
export type Progress = z.infer<typeof progressSchema>;

const historyItemSchema = z.object({
  modalTitle: z.string(),
  benefitTitle: z.string(),
  crownType: z.string(),
  benefits: z.validItems(z.object({text: z.string()})),
  progress: z.validItems(progressSchema),
  finishedInfo: z.object({finished: z.boolean(), title: z.string(), subtitle: z.string()}),
});
export type CrownsMonth = z.infer<typeof historyItemSchema>;

export const CrownsInfoHttpSchema = {
  key: 'CrownsInfo',
  shape: z.object({
    data: z.object({
      bannerData: z.object({
        bannerTitle: z.string(),
        bannerSubtitle: z.string(),
        crownType: z.string(),
        progress: z.validItems(progressSchema),
      }),
      /** One item for each month. The last one is the current month. */
      history: z.validItems(historyItemSchema),
    }),
  }),
};
export type CrownsInfoAnswer = z.infer<typeof CrownsInfoHttpSchema.shape>;
export type CrownsInfo = CrownsInfoAnswer['data'];
