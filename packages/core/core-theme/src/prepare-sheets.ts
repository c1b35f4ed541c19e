import {getReadings} from './readings';
import type {DeviceReadings} from './readings.types';

/** What can be worked out before anybody draws with it. */
export interface Preparable {
  prepare(readings: DeviceReadings): void;
}

/** A sheet takes a cheap phone a few milliseconds. */
const SPARE_MS = 8;

const waiting = new Set<Preparable>();
let isBegun = false;
let isAsked = false;

const prepareSome = (deadline: IdleDeadline): void => {
  isAsked = false;
  // One at least: a page in motion never has much time, and would be asked for ever.
  for (const sheet of waiting) {
    waiting.delete(sheet);
    sheet.prepare(getReadings());
    if (deadline.timeRemaining() < SPARE_MS) break;
  }
  ask();
};

const ask = (): void => {
  if (!isBegun || isAsked || waiting.size === 0 || typeof requestIdleCallback !== 'function') return;
  isAsked = true;
  requestIdleCallback(prepareSome);
};

export const prepareLater = (sheet: Preparable): void => {
  waiting.add(sheet);
  ask();
};

/**
 * From now on sheets are worked out while nobody needs the device, also those whose code comes later: else the first
 * opening of a screen pays for all of its sheets.
 */
export const prepareSheets = (): void => {
  isBegun = true;
  ask();
};
