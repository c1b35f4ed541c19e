import type {Pair} from '@lmco/core-runtime';
import {type Effects, none, pair} from '@lmco/core-runtime';
import type {PlacementName} from '@lmco/smodule-ads-root';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';

type SuggestParams = {
  readonly vertical?: string | null | undefined;
  /** Whether the search covers several stores. */
  readonly isMultiRetailSearch: boolean;
};

/** Returns the placement below a search field, or `null` for kinds of stores that have none. */
export const getSuggestPlacement = ({
  vertical,
  isMultiRetailSearch,
}: SuggestParams): Pair<PlacementName | null, Effects> => {
  if (vertical === 'pharm')
    return pair(
      isMultiRetailSearch ? 'SHELF_SUGGEST_MULTIRETAIL_PHARMACY' : 'SHELF_SUGGEST_PHARMACY',
      none(),
    );
  if (vertical && vertical !== 'grocery') return pair(null, none());
  if (isMultiRetailSearch) return pair('SHELF_SUGGEST_MULTIRETAIL_GROCERY', none());
  const [isEnabled, trackFlag] = publicFeatureFlagsApi.getIsFeatureFlagEnabled(
    FeatureFlags.ADS_SHELF_SEARCH_SUGGEST_GROCERY,
  );
  return pair(isEnabled ? 'SHELF_SUGGEST_GROCERY' : null, trackFlag);
};
