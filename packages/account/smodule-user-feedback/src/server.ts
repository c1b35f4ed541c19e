import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

export const feedbackPaths = {
  campaigns: () => endpoint`feedback_campaigns`,
  answer: (id: string) => endpoint`feedback_campaigns/${{id}}/answers`,
};

const RunningCampaign = z.object({id: z.string(), question: z.string()});
export type RunningCampaign = z.infer<typeof RunningCampaign>;

/** The campaigns that are currently running. */
export const CampaignsHttpSchema = {
  key: 'FeedbackCampaigns',
  shape: z.object({campaigns: z.validItems(RunningCampaign)}),
};
export type CampaignsAnswer = z.infer<typeof CampaignsHttpSchema.shape>;
