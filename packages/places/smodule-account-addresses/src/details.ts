import type {AddressDetails} from './records';
import {t} from './texts';

/** Returns the details as in "кв. 12, этаж 4 · Звонок не работает". */
export const composeAddressDetailsString = ({
  apartment,
  floor,
  comments,
}: {readonly [Field in 'apartment' | 'floor' | 'comments']?: AddressDetails[Field] | undefined}): string => {
  const [flat, level, comment] = [apartment, floor, comments].map(text => text?.trim());
  const place = [
    flat && `${t('apartmentLabelShort')} ${flat}`,
    level && `${t('floorLabelShort')} ${level}`,
  ].filter(Boolean);
  return [place.join(', '), comment].filter(Boolean).join(' · ');
};
