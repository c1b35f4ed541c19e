import {type ImageStyle, StyleSheet, type TextStyle} from 'react-native';
import {type Preparable, prepareLater} from './prepare-sheets';
import type {DeviceMetrics} from './readings.types';
import {lightTheme, type Theme} from './theme';

/** Text properties that only browsers support. Phones use props of the text component instead. */
type BrowserText = {textWrap?: 'balance'; textOverflow?: 'ellipsis'};

/** All fields that a style can have. */
export type StyleFragment = TextStyle &
  Pick<ImageStyle, 'resizeMode' | 'tintColor' | 'objectFit'> &
  BrowserText;

type Variants = Record<string, Record<string, StyleFragment>>;
type StyleRecord = StyleFragment & {variants?: Variants};
type StyleFunction = (...args: never[]) => StyleFragment;
type Table = Record<string, StyleRecord | StyleFunction>;

/** Makes a misspelt field a compile error, which a type parameter alone wouldn't. */
type OnlyKnownFields<Style> = {
  [Field in keyof Style]: Field extends keyof StyleFragment ? Style[Field] : never;
};
type Checked<S> = {
  [Name in keyof S]: S[Name] extends StyleFunction
    ? S[Name]
    : OnlyKnownFields<Omit<S[Name], 'variants'>> & {
        variants?: S[Name] extends {variants: infer V}
          ? {[Group in keyof V]: {[Option in keyof V[Group]]: OnlyKnownFields<V[Group][Option]>}}
          : never;
      };
};

export type StyleMaker<S> = S | ((theme: Theme, runtime: DeviceMetrics) => S);

/** Converts the option names of a variant into the values that a component can pass. */
type OptionValue<Option> = Option extends 'true' | 'false'
  ? boolean
  : Option extends 'default'
    ? never
    : Option extends `${infer Value extends number}`
      ? Option | Value
      : Option extends string | number
        ? Option
        : never;
type KeysOf<U> = U extends unknown ? keyof U : never;
type FieldOf<U, Key> = U extends unknown ? (Key extends keyof U ? U[Key] : never) : never;
type VariantsOf<S> = {
  [Name in keyof S]: S[Name] extends {variants: infer V} ? V : never;
}[keyof S];

export type Selection<S> = {
  [Group in KeysOf<VariantsOf<S>>]?: OptionValue<KeysOf<FieldOf<VariantsOf<S>, Group>>>;
};

type Merged<U> = {[Field in KeysOf<U>]?: FieldOf<U, Field>};
type FragmentsOf<V> = {[Group in keyof V]: V[Group][keyof V[Group]]}[keyof V];
type Resolved<Style> = Style extends StyleFunction
  ? Style
  : Style extends {variants: infer V}
    ? Omit<Style, 'variants' | KeysOf<FragmentsOf<V>>> &
        Merged<Pick<Style, Extract<keyof Style, KeysOf<FragmentsOf<V>>>> | FragmentsOf<V>>
    : Style;

/** The return type of `useStyles`. */
export interface StylesOf<S> {
  styles: {readonly [Name in keyof S]: Resolved<S[Name]>};
  theme: Theme;
}

export interface Sheet<S> {
  resolve: (readings: DeviceMetrics, selection?: Selection<S>) => StylesOf<S>;
}

const getOption = (options: Record<string, StyleFragment>, value: unknown) => {
  const key = String(value);
  return Object.hasOwn(options, key) ? key : 'default';
};

/** Computes the styles of each combination of variants once, and then returns the same objects. */
class SheetResolver implements Preparable {
  private readings?: DeviceMetrics;
  private table: Table = {};
  private groups: [name: string, options: Set<string>][] = [];
  private resolved = new Map<string, unknown>();
  /** Created styles by name and variants. Different combinations share most of them. */
  private createdStyles = new Map<string, StyleFragment>();

  constructor(private readonly maker: StyleMaker<Table>) {
    prepareLater(this);
  }

  prepare(readings: DeviceMetrics): void {
    this.resolve(readings);
    // The platform caches each style field and value that it has created, so creating all variants now makes
    // later combinations fast.
    for (const style of Object.values(this.table))
      if (typeof style !== 'function')
        for (const options of Object.values(style.variants ?? {})) StyleSheet.create(options);
  }

  resolve(readings: DeviceMetrics, selection: Record<string, unknown> = {}): unknown {
    if (readings !== this.readings) this.computeTable(readings);
    let key = '';
    for (const [name, options] of this.groups) {
      const value = String(selection[name]);
      key += options.has(value) ? `${value}|` : '|';
    }
    let styles = this.resolved.get(key);
    if (!styles) {
      styles = {styles: this.select(selection), theme: lightTheme};
      this.resolved.set(key, styles);
    }
    return styles;
  }

  private computeTable(readings: DeviceMetrics) {
    this.readings = readings;
    this.table = typeof this.maker === 'function' ? this.maker(lightTheme, readings) : this.maker;
    this.resolved.clear();
    this.createdStyles.clear();
    const groups = new Map<string, Set<string>>();
    for (const style of Object.values(this.table)) {
      if (typeof style === 'function') continue;
      for (const [name, options] of Object.entries(style.variants ?? {})) {
        const known = groups.get(name) ?? new Set();
        for (const option of Object.keys(options)) known.add(option);
        groups.set(name, known);
      }
    }
    this.groups = [...groups];
  }

  private select(selection: Record<string, unknown>) {
    const styles: Table = {};
    for (const [name, style] of Object.entries(this.table))
      styles[name] = typeof style === 'function' ? style : this.create(name, style, selection);
    return styles;
  }

  private create(name: string, {variants = {}, ...own}: StyleRecord, selection: Record<string, unknown>) {
    let key = name;
    for (const [group, options] of Object.entries(variants)) {
      const choice = getOption(options, selection[group]);
      Object.assign(own, options[choice]);
      key += `|${choice}`;
    }
    let style = this.createdStyles.get(key);
    if (!style) {
      ({style} = StyleSheet.create({style: own}));
      this.createdStyles.set(key, style);
    }
    return style;
  }
}

/**
 * Creates a sheet of named styles from the theme and the device readings. A style can have variants, which
 * the component selects while it renders, or be a function of its own arguments.
 */
export const createStyleSheet = <S extends Table>(maker: StyleMaker<S & Checked<S>>) =>
  new SheetResolver(maker) as Sheet<S>;
