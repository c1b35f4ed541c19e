import {toDate} from '@lmco/core-utils';
import {isClaimPerformerSearch} from './rules';
import type {Claim} from './server';

/** A search for a courier that takes longer than this is shown as delayed. */
export const TIMER_SECONDS_LIMIT = 600;

export type SearchTimer = {
  readonly status: 'off' | 'active' | 'expired';
  readonly seconds: number;
};

const NO_TIMER: SearchTimer = {status: 'off', seconds: 0};

export const timers = {
  /** Returns how long the courier search has lasted, or `off` if there is none or its start is unknown. */
  getValue: (claim: Pick<Claim, 'status' | 'createdAtTz'>, now: number = Date.now()): SearchTimer => {
    const start = isClaimPerformerSearch(claim) ? toDate(claim.createdAtTz ?? '').getTime() : Number.NaN;
    if (Number.isNaN(start)) return NO_TIMER;
    const seconds = Math.max(0, Math.trunc((now - start) / 1000));
    return {status: seconds >= TIMER_SECONDS_LIMIT ? 'expired' : 'active', seconds};
  },
};
