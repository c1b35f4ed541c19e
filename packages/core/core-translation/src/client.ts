import {formatNumber, pluralForm, roundToMillionths} from '@lmco/core-utils';
import {findText, resources} from './resources';

export type Variables = Readonly<Record<string, unknown>>;

const LOCALE = 'ru';

const DEFAULT_VARIABLES: Variables = {appName: 'Торвен', appNamePrepositional: 'Торвене'};

const WHOLE_ROUBLES = {maximumFractionDigits: 0};
const WITH_KOPECKS = {minimumFractionDigits: 2, maximumFractionDigits: 2};

const formatValue = (value: unknown, name: string | undefined): string => {
  if (value === null || value === undefined) return '';
  if (name !== 'priceFormat' || typeof value !== 'number') return String(value);
  const price = roundToMillionths(value);
  return formatNumber(price, Number.isInteger(price) ? WHOLE_ROUBLES : WITH_KOPECKS);
};

const PLACEHOLDER = /{{\s*([^{},\s]+)\s*(?:,\s*(\w+)\s*)?}}/g;

const replacePlaceholders = (text: string, variables: Variables): string =>
  text.includes('{{')
    ? text.replace(PLACEHOLDER, (_, name: string, format?: string) =>
        formatValue(variables[name] ?? DEFAULT_VARIABLES[name], format),
      )
    : text;

const findTranslation = (key: string, {count, context}: Variables): string | undefined => {
  const texts = resources.ru.translation;
  const inContext = context === undefined ? undefined : findTranslation(`${key}_${context}`, {count});
  if (inContext !== undefined) return inContext;
  const counted = typeof count === 'number' ? findText(texts, `${key}_${pluralForm(count)}`) : undefined;
  return counted ?? findText(texts, key);
};

const NO_VARIABLES: Variables = {};

/**
 * Returns the text of a full key: namespace, dot, key. `count` selects the plural form "_0", "_1" or "_2"
 * (one, few, many), and `context` a special form of the key. Without a text, returns `defaultValue` or the
 * key itself.
 */
export const translate = (key: string, variables: Variables = NO_VARIABLES): string => {
  const text = findTranslation(key, variables);
  if (text !== undefined) return replacePlaceholders(text, variables);
  return typeof variables.defaultValue === 'string' ? variables.defaultValue : key;
};

export const translationClient = {
  /**
   * Resolves at once, because texts are available as soon as they are registered. The app's start still calls
   * it.
   */
  init: (): Promise<void> => Promise.resolve(),
  translate,
  getLocale: () => LOCALE,
  getFallbackLng: () => LOCALE,
} as const;
