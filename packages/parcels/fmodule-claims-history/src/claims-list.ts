import {capFirst, dateFormatter} from '@lmco/utils-formatters';
import type {ClaimStatus, ClaimsPage, HistoryClaim} from './server';
import {t} from './texts';

export const SCREEN_PAGE_SIZE = 10;
export const WIDGET_PAGE_SIZE = 3;
/** Points. */
export const HISTORY_CARD_HEIGHT = 154;
export const WIDGET_CARD_HEIGHT = 102;

export type ClaimsList = {
  readonly stateType: 'Empty' | 'Ready' | 'Full';
  readonly claims: readonly HistoryClaim[];
  readonly nextPageToken?: string;
};

export const NO_CLAIMS: ClaimsList = {stateType: 'Empty', claims: []};

/** Joins a page to those before it. With `onePage` nobody asks for more. */
export const getNewState = (state: ClaimsList, page: ClaimsPage, onePage: boolean): ClaimsList => {
  const claims = [...state.claims, ...page.data];
  const {nextPageToken} = page;
  const stateType = claims.length === 0 ? 'Empty' : nextPageToken && !onePage ? 'Ready' : 'Full';
  return {stateType, claims, ...(nextPageToken && {nextPageToken})};
};

/** "Сегодня", "Вчера", "5 мая" */
export const getFormattedDay = (date: string): string =>
  capFirst(dateFormatter.getDateWithTodayReplace(date, true));

const titles = {
  cancelling: ['cancel_pending'],
  cancelled: ['declined', 'expired', 'cancelled', 'performer_not_found', 'cancel_with_return'],
  shipping: ['pickuped', 'shipping', 'delivered', 'return_shipping', 'return_delivered'],
  shipped: ['shipped', 'return_completed'],
} as const satisfies Readonly<Record<string, readonly ClaimStatus[]>>;

type Title = keyof typeof titles;

export const getClaimTitle = (status: ClaimStatus): string => {
  const known = (Object.keys(titles) as Title[]).find(title =>
    (titles[title] as readonly ClaimStatus[]).includes(status),
  );
  return t(`status.${known ?? 'accepted'}`);
};
