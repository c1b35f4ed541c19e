import {dateFormatter} from '@lmco/utils-formatters';
import type {Operation} from '../server';
import {t} from '../texts';

/** Returns a date like "3 декабря", or a text that says when the bonuses will arrive. */
export const getOperationDate = ({date, isExpected}: Operation): string => {
  const day = dateFormatter.getCurrentYearFullDate(date).replaceAll(' ', '\u00a0');
  return isExpected ? t('expected', {date: day}) : day;
};
