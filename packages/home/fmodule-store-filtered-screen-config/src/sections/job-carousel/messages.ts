import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {CategoryChange, SeenChips} from '@lmco/fmodule-store-filtered-screen';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {SectionParams} from '../section';
import type {JobCarouselDTO} from './server';

export const msgs = m.messages({
  receiveJobs: m.payload<HttpAnswer<JobCarouselDTO>>(),
  changeCategory: m.payload<CategoryChange>(),
  reportJobs: m.payload('void'),
  makeRecordStoreLabelsAsRendered: m.payload<SeenChips>(),
  reloadJobs: m.payload<SectionParams>(),
  resetJobs: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
