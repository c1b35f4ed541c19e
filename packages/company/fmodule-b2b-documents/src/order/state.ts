import type {StateProvider} from '@lmco/core-runtime';
import {getCompany} from '@lmco/smodule-b2b-core';
import {isIndividualInn} from '@lmco/utils-b2b';
import type {SelectionItem, SettingsMap} from './form';
import {generateMonthItems, mapSettings, mapYears} from './form';
import type {DocumentsSettingsAnswer, DocumentType} from './server';
import {t} from './texts';

export type FieldName = 'document' | 'year' | 'startsAt' | 'endsAt';

export type FormData = {
  readonly companyId: number;
  readonly settings: SettingsMap;
  readonly years: readonly SelectionItem<number>[];
  readonly document: DocumentType | null;
  readonly year: number | null;
  readonly startsAt: number;
  readonly endsAt: number;
  readonly isSubdivision: boolean;
  readonly kpp: string;
  readonly isKppWrong: boolean;
  /** The field whose options the bottom sheet shows. */
  readonly openField: FieldName | null;
  /** The current month. Later ones can't be chosen. */
  readonly now: {readonly year: number; readonly month: number};
  /** Body of the last request whose response was lost. The server may have received it. */
  readonly unconfirmedBody: string | null;
};

export type State =
  | {readonly type: 'LOADING' | 'LOADING_ERROR'; readonly data?: undefined}
  | {
      readonly type: 'READY' | 'LOADING_ORDER' | 'SUCCESS_ORDER' | 'ERROR_ORDER';
      readonly data: FormData;
    };
export type StateType = State['type'];

export const makeLoading = (): State => ({type: 'LOADING'});
export const makeLoadingError = (): State => ({type: 'LOADING_ERROR'});
export const makeReady = (data: FormData): State => ({type: 'READY', data});
export const makeLoadingOrder = (data: FormData): State => ({type: 'LOADING_ORDER', data});
export const makeSuccessOrder = (data: FormData): State => ({type: 'SUCCESS_ORDER', data});
export const makeErrorOrder = (data: FormData): State => ({type: 'ERROR_ORDER', data});

const getLastMonth = ({now}: Pick<FormData, 'now'>, year: number | null): number =>
  year === now.year ? now.month : 12;

/** Chooses a year, and limits the months to those of the year that have begun. */
export const withYear = (data: FormData, year: number | null): FormData => {
  const last = getLastMonth(data, year);
  return {...data, year, startsAt: Math.min(data.startsAt, last), endsAt: Math.min(data.endsAt, last)};
};

/** Returns a form with the newest year chosen from January on, because most customers want that. */
export const makeForm = (answer: DocumentsSettingsAnswer, companyId: number, time: number): FormData => {
  const today = new Date(time);
  const settings = mapSettings(answer);
  const [first] = settings.values();
  const years = mapYears(first?.settings?.availableYears ?? []);
  const empty = {
    companyId,
    settings,
    years,
    document: first?.type ?? null,
    year: null,
    startsAt: 1,
    endsAt: 12,
    isSubdivision: false,
    kpp: '',
    isKppWrong: false,
    openField: null,
    now: {year: today.getFullYear(), month: today.getMonth() + 1},
    unconfirmedBody: null,
  };
  return withYear(empty, years[0]?.value ?? null);
};

export const getSelectionItems = (data: FormData): readonly SelectionItem[] => {
  const {settings, years, year, startsAt, endsAt, openField} = data;
  switch (openField) {
    case 'document':
      return [...settings.keys()].map(value => ({
        value,
        title: t('documents.actReconciliation'),
        disabled: false,
      }));
    case 'year':
      return years;
    case 'startsAt':
      return generateMonthItems(undefined, endsAt);
    case 'endsAt':
      return generateMonthItems(startsAt, getLastMonth(data, year));
    default:
      return [];
  }
};

export const getOrderProps = (state: State, provider: StateProvider) => {
  const company = state.data && getCompany(provider, state.data.companyId);
  return {
    type: state.type,
    data: state.data,
    /** Sole proprietors have no branches. */
    hasBranches: !isIndividualInn(company?.inn),
  };
};

export const getSelectionProps = ({data}: State) => {
  const list = data?.openField ?? null;
  return {list, chosen: data && list ? data[list] : null, items: data ? getSelectionItems(data) : []};
};
