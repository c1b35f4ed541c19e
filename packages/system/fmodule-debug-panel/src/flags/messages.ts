import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {FlagFilter} from './state';

export const msgs = m.messages({
  UPDATE_SEARCH: m.payload<string>(),
  TOGGLE_FILTER: m.payload<FlagFilter>(),
  COPY_FLAG_NAME: m.payload<string>(),
});
export type Msg = MessageOf<typeof msgs>;

export const EMsgType = {
  UPDATE_SEARCH: msgs.UPDATE_SEARCH.type,
  TOGGLE_FILTER: msgs.TOGGLE_FILTER.type,
  COPY_FLAG_NAME: msgs.COPY_FLAG_NAME.type,
} as const;

export const makeUpdateSearchMsg = msgs.UPDATE_SEARCH;
export const makeToggleFilterMsg = msgs.TOGGLE_FILTER;
export const makeCopyFlagNameMsg = msgs.COPY_FLAG_NAME;
