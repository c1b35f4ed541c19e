import type {ProductSelectionFlags} from './ids';

/** Returns the analytics data of the ad that led to a selection. */
export const getSourceAnalytics = ({productSelectionId, analyticsParams}: ProductSelectionFlags) => ({
  source: analyticsParams?.source ?? '',
  sourceIdentifier: analyticsParams?.sourceIdentifier?.assetId ?? '',
  assetId: productSelectionId,
  impressionId: analyticsParams?.sourceIdentifier?.impressionId ?? '',
});
