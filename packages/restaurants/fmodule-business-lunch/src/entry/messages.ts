import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {BusinessLunch} from '../shared/records';
import type {ShelfAnswer} from './server';

export const msgs = m.messages({
  /** The view has mounted, with or without combos. */
  shown: m.payload('void'),
  showAll: m.payload('void'),
  change: m.payload<BusinessLunch>(),
  setIsOnScreen: m.payload<boolean>(),
  itemViewed: m.payload<BusinessLunch>(),
  handleShelfResponse: m.payload<HttpAnswer<ShelfAnswer>>(),
  refresh: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
