import type {ClaimsPage, HistoryClaim} from '@lmco/utils-claims';
import {capFirst, dateFormatter} from '@lmco/utils-formatters';

export const SCREEN_PAGE_SIZE = 10;
export const WIDGET_PAGE_SIZE = 3;
export const HISTORY_CARD_HEIGHT = 154;
export const WIDGET_CARD_HEIGHT = 102;

export type ClaimsList = {
  readonly stateType: 'Empty' | 'Ready' | 'Full';
  readonly claims: readonly HistoryClaim[];
  readonly nextPageToken?: string;
};

export const NO_CLAIMS: ClaimsList = {stateType: 'Empty', claims: []};

/** Appends a page to the list. With `onePage`, the list is complete after the first page. */
export const getNewState = (state: ClaimsList, page: ClaimsPage, onePage: boolean): ClaimsList => {
  const claims = [...state.claims, ...page.data];
  const {nextPageToken} = page;
  const stateType = claims.length === 0 ? 'Empty' : nextPageToken && !onePage ? 'Ready' : 'Full';
  return {stateType, claims, ...(nextPageToken && {nextPageToken})};
};

/** Returns a text like "Сегодня", "Вчера" or "5 мая". */
export const getFormattedDay = (date: string): string =>
  capFirst(dateFormatter.getDateWithTodayReplace(date, true));
