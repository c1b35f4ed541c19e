import {dateFormatter} from '@lmco/utils-formatters';

/** Formats a date as "5.03.2024". */
export const convertDate = (date: string): string => dateFormatter(date, 'd.MM.yyyy');
