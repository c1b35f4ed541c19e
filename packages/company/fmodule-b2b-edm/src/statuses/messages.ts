/*
 * Declares the messages that drive the branch statuses, from the HTTP answer to the taps on both
 * screens. A message without a payload can be built once and dispatched as a shared constant,
 * while OPEN_MORE_INFO needs the tapped branch, so its creator is exported instead.
 */
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {RoutesAnswer} from './server';
import type {BranchKey} from './state';

export const msgs = m.messages({
  RECEIVE_STATUSES: m.payload<HttpAnswer<RoutesAnswer>>(),
  RELOAD_STATUSES: m.payload('void'),
  REFRESH_STATUSES: m.payload('void'),
  OPEN_MORE_INFO: m.payload<BranchKey>(),
  CLOSE_MORE_INFO: m.payload('void'),
  OPEN_CONNECT_EDM: m.payload('void'),
  ADD_EDM_OPERATOR: m.payload('void'),
  OPEN_SUPPORT_EMAIL: m.payload('void'),
  openAccount: m.payload<{readonly link: string}>(),
  CLOSE_EDM_STATUSES: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const reloadStatuses = msgs.RELOAD_STATUSES();
export const refreshBranches = msgs.REFRESH_STATUSES();
export const makeOpenMoreInfo = msgs.OPEN_MORE_INFO;
export const closeMoreInfo = msgs.CLOSE_MORE_INFO();
export const openEdmConnect = msgs.OPEN_CONNECT_EDM();
/**
 * This one is a creator too, so it has to be called before dispatching.
 */
export const makeAddEdmOperator = msgs.ADD_EDM_OPERATOR;
export const openSupportEmail = msgs.OPEN_SUPPORT_EMAIL();
export const closeEdmStatuses = msgs.CLOSE_EDM_STATUSES();
