import {getFormattedDistance} from '@lmco/utils-formatters';

/** "7 км": a rule of the service is a round number. */
export const getDistanceLimit = (metres: string): string =>
  (getFormattedDistance(Number.parseFloat(metres)) ?? '').replace(/,0(?!\d)/, '');
