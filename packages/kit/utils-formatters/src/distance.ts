import {generateTranslation} from '@lmco/core-translation';
import {NumberFormatter} from './numbers';

const {t} = generateTranslation(
  {ru: {translation: {distance: {meterShort: 'м', kilometerShort: 'км', perBigDot: ' • '}}}},
  'distance',
);

const METRES_IN_KILOMETRE = 1000;

/** "350 м" or "2,3 км". Returns `undefined` if the distance is zero or unknown. */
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

/** "улица Мира, 1 • 350 м". If that is too long for one line, the whole distance wraps to the next one. */
export const withDistance = (place: string | undefined, distance: string | undefined): string =>
  place && distance
    ? `${place} ${`${t('perBigDot').trim()} ${distance}`.replaceAll(' ', '\u00a0')}`
    : place || distance || '';
