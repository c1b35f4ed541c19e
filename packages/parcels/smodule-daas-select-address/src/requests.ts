import type {DateInput} from '@lmco/core-utils';
import {addMinutes, toDate as readDate} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import {extractStatus} from '@lmco/smodule-http';

export {extractResponse, extractStatus, extraOf as getExtra} from '@lmco/smodule-http';

/** Milliseconds. */
export const DELAY = 100;
export const BACKOFF_FACTOR = 2;
export const MAX_RETRIES = 1000;
/** A timer that is given more goes off at once. */
const LONGEST_TIMER = 2 ** 31 - 1;

/** Milliseconds before a request that has failed so many times is sent again. The network's return cuts them short. */
export const backoff = (retries: number): number =>
  retries === 0 ? 0 : Math.min(LONGEST_TIMER, DELAY * BACKOFF_FACTOR ** retries);

export const isMaxRequestsError = (answer: HttpAnswer): boolean =>
  !answer.ok && extractStatus(answer) === 429;

export const getTimeRange = (date: Date, minutes: number): {readonly min: Date; readonly max: Date} => ({
  min: addMinutes(date, -minutes),
  max: addMinutes(date, minutes),
});

/** Now, when there is none. */
export const toDate = (value?: DateInput | null): Date => (value == null ? new Date() : readDate(value));
