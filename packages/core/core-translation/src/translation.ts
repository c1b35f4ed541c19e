import type {Variables} from './client';
import {translate} from './client';
import type {Texts} from './resources';
import {addResource} from './resources';

/** "items_0", "items_1" and "items_2" are one text, "items". */
type WithoutForm<Key extends string> = Key extends `${infer Base}_${0 | 1 | 2}` ? Base : Key;

type Entry<Table, Prefix extends string = ''> = {
  [Key in keyof Table & string]: Table[Key] extends string
    ? readonly [key: `${Prefix}${WithoutForm<Key>}`, text: Table[Key]]
    : Table[Key] extends readonly string[]
      ? readonly [key: `${Prefix}${Key}.${number}`, text: Table[Key][number]]
      : Entry<Table[Key], `${Prefix}${Key}.`>;
}[keyof Table & string];

/** From every key of a table to its text, or to all its forms. */
type TextByKey<Table> = {
  readonly [E in Entry<Table> as E extends readonly [infer Key extends string, string]
    ? Key
    : never]: E extends readonly [string, infer Text] ? Text : never;
};

type NameIn<Place extends string> = Place extends `${infer Name},${string}` ? Name : Place;
type NamesIn<Text extends string> = Text extends `${string}{{${infer Place}}}${infer Rest}`
  ? NameIn<Place> | NamesIn<Rest>
  : never;
type Needed<Text extends string> = Exclude<NamesIn<Text>, 'appName' | 'appNamePrepositional'>;

type Options<Names extends string> = {readonly [Name in Names]: string | number} & {
  readonly count?: number;
  readonly context?: string;
  readonly defaultValue?: string;
} & Variables;

/** The variables that a text names must be given. */
type Arguments<Text> = [Needed<Text & string>] extends [never]
  ? [options?: Options<never>]
  : [options: Options<Needed<Text & string>>];

export interface Translator<Table> {
  /** For keys that come from outside and may have no text. */
  (key: string, options: {readonly defaultValue: string} & Variables): string;
  <const Key extends string>(
    // Not a plain constraint: so the compiler's complaint about a wrong key lists the right ones.
    key: [Key] extends [keyof TextByKey<Table>] ? Key : keyof TextByKey<Table>,
    ...options: [Key] extends [keyof TextByKey<Table>]
      ? Arguments<TextByKey<Table>[Key]>
      : [options?: Variables]
  ): string;
}

/** Draws a text inside a `Text`, whose style it takes. */
export interface TranslationView<Table> {
  (props: {readonly value: keyof TextByKey<Table>; readonly options?: Options<never>}): string;
  readonly translate: Translator<Table>;
}

/**
 * Registers the texts of a package: `{ru: {translation: {topFilters: {…}}}}, 'topFilters'`. Keys and variables are
 * checked by the compiler.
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
