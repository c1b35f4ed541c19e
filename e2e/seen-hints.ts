import {DELIVERY_FOR_VEKTO_TOOLTIP_TIMESTAMP_STORAGE_KEY} from '../packages/checkout/fmodule-checkout/src/checkout/constants';
import {
  EProductCustomInputTooltipPlace,
  getIsShownByPlaceId,
} from '../packages/goods/smodule-product-custom-input/src/hint/place';
import {EFeatureOnboarding} from '../packages/kit/smodule-feature-onboarding/src/features';
import {feedbackCampaigns} from '../service/world/feedback-campaigns';
import {shopCards} from '../service/world/loyalties';
import {surveys} from '../service/world/surveys';

/** The welcome slides. They appear before everything else that opens by itself. */
export const SEEN_SLIDES = [
  'smodule-onboarding-stories/SHOWN',
  JSON.stringify({guest: ['101', 'chak-chak']}),
] as const;

/** For tests of other hints, which a survey would otherwise delay. */
export const SEEN_SURVEYS = ['smodule-surveys/SHOWN', JSON.stringify(surveys.map(({uuid}) => uuid))] as const;

/**
 * The storage of a phone whose customer has already seen everything that the app shows once by itself.
 * Otherwise it would cover what tests press.
 */
export const SEEN_HINTS: readonly (readonly [string, string])[] = [
  ...Object.values(EProductCustomInputTooltipPlace).map(
    place => [getIsShownByPlaceId(place), place] as const,
  ),
  ...shopCards.map(({slug}) => [`fmodule-retailer-announce/${slug}/announceHasBeenShowed`, 'true'] as const),
  ['smodule-user-feedback/ASKED', JSON.stringify(feedbackCampaigns.map(({id}) => id))],
  SEEN_SLIDES,
  SEEN_SURVEYS,
  [DELIVERY_FOR_VEKTO_TOOLTIP_TIMESTAMP_STORAGE_KEY, String(Date.now())],
  [
    'featureOnboarding',
    JSON.stringify(Object.fromEntries(Object.values(EFeatureOnboarding).map(feature => [feature, true]))),
  ],
];
