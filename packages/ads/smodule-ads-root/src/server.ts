import * as z from '@lmco/core-schema';
import {endpoint, withQuery} from '@lmco/smodule-http';

/** A response with creatives of one kind. Invalid or unknown ones are skipped. */
export const adsAnswerSchema = <Creative>(key: string, creative: z.Schema<Creative, boolean>) => ({
  key,
  shape: z.object({content: z.object({data: z.validItems(creative)})}),
});

export type AdsAnswer<Creative = unknown> = {readonly content: {readonly data: readonly Creative[]}};

export const AdsAchievementsFeedbacksResponseSchema = z.object({data: z.object({deeplink: z.string()})});
export type FeedbackAnswer = z.infer<typeof AdsAchievementsFeedbacksResponseSchema>;

export const feedbackPath = (id: string, assetId?: string) =>
  withQuery(endpoint`ads/achievements/feedbacks/${{id}}`, {asset_id: assetId});
