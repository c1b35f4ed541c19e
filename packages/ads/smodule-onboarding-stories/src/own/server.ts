import * as z from '@lmco/core-schema';
import {AdsBannerDataSchema} from '@lmco/fmodule-ads-banners';
import {adsAnswerSchema} from '@lmco/smodule-ads-root';

const StorySchema = z.object({
  ...AdsBannerDataSchema.shape,
  onboardingButtonText: z.string(),
  onboardingIsDarkBackground: z.boolean(),
});
export type Story = z.infer<typeof StorySchema>;

export const OnboardingStoriesResponseSchema = adsAnswerSchema('OnboardingStories', StorySchema);
