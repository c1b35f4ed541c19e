import type {Effects} from '@lmco/core-runtime';
import {
  FLEXIBLE_ORDER_CANCELLATION,
  POSTORDERING_COURIER_BATCH_DOTS,
  POSTORDERING_FORCED_RISK_BOTTOM_SHEET,
  POSTORDERING_ORDER_CANCELLATION_FEE,
  publicFeatureFlagsApi,
} from '@lmco/smodule-feature-flags';
import type {FeatureSwitches} from './state';

const flags = {
  isFlexibleOrderCancellationEnabled: FLEXIBLE_ORDER_CANCELLATION,
  isPostorderingOrderCancellationFeeEnabled: POSTORDERING_ORDER_CANCELLATION_FEE,
  isPostorderingCourierBatchDotsEnabled: POSTORDERING_COURIER_BATCH_DOTS,
  isPostorderingForcedRiskBottomSheetEnabled: POSTORDERING_FORCED_RISK_BOTTOM_SHEET,
} as const;

/** Reads the feature flags when the screen opens. They don't change while it is open. */
export const readFeatureSwitches = (): readonly [FeatureSwitches, Effects] => {
  const effects: Effects[] = [];
  const read = (key: keyof typeof flags): boolean => {
    const [{enabled}, tracked] = publicFeatureFlagsApi.getFeatureState(flags[key]);
    effects.push(tracked);
    return enabled;
  };
  const features = {
    isFlexibleOrderCancellationEnabled: read('isFlexibleOrderCancellationEnabled'),
    isPostorderingOrderCancellationFeeEnabled: read('isPostorderingOrderCancellationFeeEnabled'),
    isPostorderingCourierBatchDotsEnabled: read('isPostorderingCourierBatchDotsEnabled'),
    isPostorderingForcedRiskBottomSheetEnabled: read('isPostorderingForcedRiskBottomSheetEnabled'),
  };
  return [features, effects];
};
