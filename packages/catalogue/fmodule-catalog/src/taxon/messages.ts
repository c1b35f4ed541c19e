import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ListedTaxon, TaxonToOpen} from '@lmco/smodule-taxons';
import type {CategoryViewed} from '../analytics';

type Params = Readonly<Record<string, unknown>>;

export const msgs = m.messages({
  PRESS_TAXONS: m.payload<ListedTaxon>(),
  NAVIGATE_TO_SEARCH: m.payload('void'),
  GO_BACK: m.payload('void'),
  REFRESH_TAXONS: m.payload('void'),
  TAXONS_CHANGED: m.payload<unknown>(),
  CHECK_ADULT_SUCCESS: m.payload<{readonly extra: TaxonToOpen}>(),
  CATEGORY_VIEWED: m.payload<{readonly params: CategoryViewed}>(),
  NAVIGATE_TO_TAXONS_SEARCH: m.payload<{readonly params: Params; readonly analyticsParams: Params}>(),
  PROMOCODE_BANNER_VISIBILITY_CHANGED: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const makePressTaxons = msgs.PRESS_TAXONS;
export const goBack = msgs.GO_BACK();
export const refreshTaxons = msgs.REFRESH_TAXONS();
export const makeCategoryViewed = (params: CategoryViewed) => msgs.CATEGORY_VIEWED({params});
export const makeNavigateToTaxonsSearch = (params: Params, analyticsParams: Params) =>
  msgs.NAVIGATE_TO_TAXONS_SEARCH({params, analyticsParams});
