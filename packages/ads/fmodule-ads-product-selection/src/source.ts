import type {ProductSelectionFlags} from './ids';

/** What analytics say of the advertisement that led to a selection. */
export const describeSource = ({productSelectionId, analyticsParams}: ProductSelectionFlags) => ({
  source: analyticsParams?.source ?? '',
  sourceIdentifier: analyticsParams?.sourceIdentifier?.assetId ?? '',
  assetId: productSelectionId,
  impressionId: analyticsParams?.sourceIdentifier?.impressionId ?? '',
});
