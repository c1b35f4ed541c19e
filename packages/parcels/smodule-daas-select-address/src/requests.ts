import type {DateInput} from '@lmco/core-utils';
import {addMinutes, toDate as readDate} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import {extractStatus} from '@lmco/smodule-http';

export {extractResponse, extractStatus, extraOf as getExtra} from '@lmco/smodule-http';

/** In milliseconds. */
export const DELAY = 100;
export const BACKOFF_FACTOR = 2;
export const MAX_RETRIES = 1000;
/** The longest delay that `setTimeout` supports, in milliseconds. With a longer one, it fires at once. */
const MAX_TIMER_MS = 2 ** 31 - 1;

/** Returns the delay before a retry, in milliseconds. It is skipped when the connection is back. */
export const backoff = (retries: number): number =>
  retries === 0 ? 0 : Math.min(MAX_TIMER_MS, DELAY * BACKOFF_FACTOR ** retries);

export const isMaxRequestsError = (answer: HttpAnswer): boolean =>
  !answer.ok && extractStatus(answer) === 429;

export const getTimeRange = (date: Date, minutes: number): {readonly min: Date; readonly max: Date} => ({
  min: addMinutes(date, -minutes),
  max: addMinutes(date, minutes),
});

/** Returns the current time if there is no value. */
export const toDate = (value?: DateInput | null): Date => (value == null ? new Date() : readDate(value));
