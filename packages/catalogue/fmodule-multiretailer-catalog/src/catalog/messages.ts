import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {ListedTaxon, TaxonToOpen} from '@lmco/smodule-taxons';

export const msgs = m.messages({
  taxonsUpdated: m.payload('void'),
  navigateToTaxonsOrProductList: m.payload<ListedTaxon>(),
  successNavigateToTaxonsOrProductList: m.payload<TaxonToOpen>(),
  checkAdultSuccess: m.payload<{readonly extra: TaxonToOpen}>(),
  /** The payload is the store whose popular queries the search shows, if it is known. */
  searchPress: m.payload<{readonly sidForSuggestion?: string | undefined}>(),
  goBack: m.payload('void'),
  reload: m.payload('void'),
  internetChanged: m.payload<InternetStatus>(),
  /** The categories are visible. Sent once. */
  categoryShowed: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
