import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {Job} from './jobs';

type JobPayload = Pick<Job, 'code'>;

const set = m.messages({
  CACHE_LOADED: m.payload<StoredText>(),
  SHELVES_UPDATE: m.payload<unknown>(),
  OPEN_JOBS_MODAL: m.payload('void'),
  OPEN_JOB: m.payload<JobPayload>(),
  OPEN_SERVICES: m.payload('void'),
  CLOSE_BTN_PRESSED: m.payload('void'),
  SCREEN_FOCUSED: m.payload('void'),
  ITEM_VIEWED: m.payload<JobPayload & {readonly index: number}>(),
  customerLeft: m.payload('void'),
});
export type Msg = MessageOf<typeof set>;

export const msgTypes = {
  CACHE_LOADED: set.CACHE_LOADED.type,
  SHELVES_UPDATE: set.SHELVES_UPDATE.type,
  OPEN_JOBS_MODAL: set.OPEN_JOBS_MODAL.type,
  OPEN_JOB: set.OPEN_JOB.type,
  OPEN_SERVICES: set.OPEN_SERVICES.type,
  CLOSE_BTN_PRESSED: set.CLOSE_BTN_PRESSED.type,
  SCREEN_FOCUSED: set.SCREEN_FOCUSED.type,
  ITEM_VIEWED: set.ITEM_VIEWED.type,
} as const;

export const msgs = {
  openJobsModal: set.OPEN_JOBS_MODAL,
  openJob: set.OPEN_JOB,
  openServices: set.OPEN_SERVICES,
  closeBtnPressed: set.CLOSE_BTN_PRESSED,
  screenFocused: set.SCREEN_FOCUSED,
  itemViewed: set.ITEM_VIEWED,
  customerLeft: set.customerLeft,
};
