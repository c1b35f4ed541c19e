import {getFormattedDistance} from '@lmco/utils-formatters';

/** Formats a limit as "7 км" instead of "7,0 км", because limits are round numbers. */
export const getDistanceLimit = (metres: string): string =>
  (getFormattedDistance(Number.parseFloat(metres)) ?? '').replace(/,0(?!\d)/, '');
