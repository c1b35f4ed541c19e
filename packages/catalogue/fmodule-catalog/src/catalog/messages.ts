import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ListedTaxon, TaxonToOpen} from '@lmco/smodule-taxons';
import type {RecsMsg} from '../waterfall/messages';

export const msgs = m.messages({
  navigateToStoreScreen: m.payload('void'),
  /** The categories are visible. Sent once. */
  categoryShowed: m.payload('void'),

  taxonsChanged: m.payload<unknown>(),
  chosenStoreChanged: m.payload<unknown>(),
  refresh: m.payload('void'),
  searchPressed: m.payload('void'),
  taxonPressed: m.payload<ListedTaxon>(),
  taxonAgeChecked: m.payload<{readonly extra: TaxonToOpen}>(),
});
export type CommonMsg = MessageOf<typeof msgs>;
export type Msg = CommonMsg | RecsMsg;
