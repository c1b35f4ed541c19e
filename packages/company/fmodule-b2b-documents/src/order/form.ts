import {KPP_LENGTH} from '@lmco/utils-b2b';
import {monthKey} from '../months';
import {MOUTHS_COUNT} from './ids';
import type {DocumentsSettingsAnswer, DocumentType} from './server';
import {t} from './texts';

export type SelectionItem<Value = string | number> = {
  readonly value: Value;
  readonly title: string;
  readonly disabled: boolean;
};

const padToTwoDigits = (value: number): string => String(value).padStart(2, '0');

/** `month` counts from 1 but `Date.UTC` from 0, so day 0 here is the last day of `month`. */
const getDaysInMonth = (year: number, month: number): number =>
  new Date(Date.UTC(year, month, 0)).getUTCDate();

export const createDocumentRequestBody = (year: number, startsAt: number, endsAt: number, kpp?: string) => ({
  data: {
    startsAt: `${year}-${padToTwoDigits(startsAt)}-01`,
    endsAt: `${year}-${padToTwoDigits(endsAt)}-${padToTwoDigits(getDaysInMonth(year, endsAt))}`,
    ...(kpp ? {kpp} : {}),
  },
});
export type DocumentRequestBody = ReturnType<typeof createDocumentRequestBody>;

/** Newest year first. The server sends the oldest first. */
export const mapYears = (years: readonly string[]): readonly SelectionItem<number>[] =>
  years.map(title => ({value: Number(title), title, disabled: false})).reverse();

export const generateMonthItems = (minMonth?: number, maxMonth?: number): readonly SelectionItem<number>[] =>
  Array.from({length: MOUTHS_COUNT}, (_, index) => {
    const value = index + 1;
    const isBeforeStart = Boolean(minMonth) && value < minMonth!;
    const isAfterEnd = Boolean(maxMonth) && value > maxMonth!;
    return {value, title: t(monthKey(value)), disabled: isBeforeStart || isAfterEnd};
  });

export const isValidKPP = (kpp: string): boolean => kpp.length === KPP_LENGTH;

const SETTINGS_KEYS = {reconciliation_report: 'reconciliationReport'} as const;

type Settings = DocumentsSettingsAnswer['data']['documentSettings'];
export type SettingsMap = ReadonlyMap<
  DocumentType,
  {readonly type: DocumentType; readonly settings: Settings['reconciliationReport']}
>;

export const mapSettings = ({data}: DocumentsSettingsAnswer): SettingsMap =>
  new Map(
    data.availableDocumentTypes.map(type => [
      type,
      {type, settings: data.documentSettings[SETTINGS_KEYS[type]]},
    ]),
  );
