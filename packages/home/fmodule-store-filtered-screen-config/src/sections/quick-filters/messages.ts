import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {SeenChips} from '@lmco/fmodule-store-filtered-screen';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {SectionParams} from '../section';
import type {QuickFiltersResponse} from './server';

export type PressedFilter = {
  readonly code: string;
  readonly value: string;
  /** Whether the filter was selected before the press. */
  readonly isActive: boolean;
};

export const msgs = m.messages({
  recieveQuickFiltersData: m.payload<HttpAnswer<QuickFiltersResponse>>(),
  quickFiltersChanged: m.payload<PressedFilter>(),
  makeRecordQuickFiltersAsRendered: m.payload<SeenChips>(),
  reloadQuickFilters: m.payload<SectionParams>(),
  resetAllFilters: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
