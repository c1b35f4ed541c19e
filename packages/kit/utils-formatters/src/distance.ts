import {generateTranslation} from '@lmco/core-translation';
import {NumberFormatter} from './numbers';

const {t} = generateTranslation(
  {ru: {translation: {distance: {meterShort: 'м', kilometerShort: 'км', perBigDot: ' • '}}}},
  'distance',
);

const METRES_IN_KILOMETRE = 1000;

/** "350 м" or "2,3 км"; nothing for a place where the customer stands already, or of which nobody knows. */
export const getFormattedDistance = (
  distance: number | null | undefined,
  withSeparator = false,
): string | undefined => {
  if (!distance) return undefined;
  const metres = Math.floor(distance);
  const text =
    metres < METRES_IN_KILOMETRE
      ? `${NumberFormatter.format(metres)} ${t('meterShort')}`
      : `${NumberFormatter.formatWithOneFractionDigit(metres / METRES_IN_KILOMETRE)} ${t('kilometerShort')}`;
  return withSeparator ? t('perBigDot') + text : text;
};

/** "улица Мира, 1 • 350 м". Where that is too long for one line, the distance goes to the next one whole. */
export const withDistance = (place: string | undefined, distance: string | undefined): string =>
  place && distance
    ? `${place} ${`${t('perBigDot').trim()} ${distance}`.replaceAll(' ', '\u00a0')}`
    : place || distance || '';
