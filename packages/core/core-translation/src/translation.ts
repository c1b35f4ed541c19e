import type {Variables} from './client';
import {translate} from './client';
import type {Texts} from './resources';
import {addResource} from './resources';

/** Treats the plural forms "items_0", "items_1" and "items_2" as one key, "items". */
type WithoutForm<Key extends string> = Key extends `${infer Base}_${0 | 1 | 2}` ? Base : Key;

type Entry<Table, Prefix extends string = ''> = {
  [Key in keyof Table & string]: Table[Key] extends string
    ? readonly [key: `${Prefix}${WithoutForm<Key>}`, text: Table[Key]]
    : Table[Key] extends readonly string[]
      ? readonly [key: `${Prefix}${Key}.${number}`, text: Table[Key][number]]
      : Entry<Table[Key], `${Prefix}${Key}.`>;
}[keyof Table & string];

/** Maps every key of a table to its text, or to all its plural forms. */
type TextByKey<Table> = {
  readonly [E in Entry<Table> as E extends readonly [infer Key extends string, string]
    ? Key
    : never]: E extends readonly [string, infer Text] ? Text : never;
};

type VariableName<Place extends string> = Place extends `${infer Name},${string}` ? Name : Place;
type VariableNames<Text extends string> = Text extends `${string}{{${infer Place}}}${infer Rest}`
  ? VariableName<Place> | VariableNames<Rest>
  : never;
type RequiredVariables<Text extends string> = Exclude<
  VariableNames<Text>,
  'appName' | 'appNamePrepositional'
>;

type Options<Names extends string> = {readonly [Name in Names]: string | number} & {
  readonly count?: number;
  readonly context?: string;
  readonly defaultValue?: string;
} & Variables;

/** Requires all variables that the text contains. */
type Arguments<Text> = [RequiredVariables<Text & string>] extends [never]
  ? [options?: Options<never>]
  : [options: Options<RequiredVariables<Text & string>>];

export interface Translator<Table> {
  /** For keys that are only known at runtime and may have no text. */
  (key: string, options: {readonly defaultValue: string} & Variables): string;
  <const Key extends string>(
    // Not a plain `extends` constraint, so that the compiler error for a wrong key lists the valid ones.
    key: [Key] extends [keyof TextByKey<Table>] ? Key : keyof TextByKey<Table>,
    ...options: [Key] extends [keyof TextByKey<Table>]
      ? Arguments<TextByKey<Table>[Key]>
      : [options?: Variables]
  ): string;
}

/** Renders a text inside a `Text` component and takes its style. */
export interface TranslationView<Table> {
  (props: {readonly value: keyof TextByKey<Table>; readonly options?: Options<never>}): string;
  readonly translate: Translator<Table>;
}

/**
 * Registers the texts of a package: `{ru: {translation: {topFilters: {…}}}}, 'topFilters'`. The compiler
 * checks keys and variables.
 */
export const generateTranslation = <const Namespace extends string, const Table extends Texts>(
  resources: {readonly ru: {readonly translation: {readonly [N in Namespace]: Table}}},
  namespace: Namespace,
): {readonly Translation: TranslationView<Table>; readonly t: Translator<Table>} => {
  addResource(resources);
  const t = (key: string, options?: Variables): string => translate(`${namespace}.${key}`, options);
  const view = ({value, options}: {value: string; options?: Variables}): string => t(value, options);
  return {
    Translation: Object.assign(view, {translate: t}) as unknown as TranslationView<Table>,
    t: t as unknown as Translator<Table>,
  };
};
