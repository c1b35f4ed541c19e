import {dateFormatter} from '@lmco/utils-formatters';
import type {Operation} from '../server';
import {t} from '../texts';

/** "3 декабря", or when the bonuses will come. */
export const getOperationDate = ({date, isExpected}: Operation): string => {
  const day = dateFormatter.getCurrentYearFullDate(date).replaceAll(' ', '\u00a0');
  return isExpected ? t('expected', {date: day}) : day;
};
