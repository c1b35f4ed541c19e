import {capitalizeFirstLetter} from '@lmco/core-utils';

export const capFirst = capitalizeFirstLetter;

/** For use in the middle of a sentence, for example "завтра, 24 декабря". */
export const lowerFirst = (text = ''): string => text.charAt(0).toLowerCase() + text.slice(1);

type MaybeText = string | null | undefined;

export const lowercase = (text: MaybeText): string | undefined => text?.toLowerCase();

export const uppercase = (text: MaybeText): string | undefined => text?.toUpperCase();

type Chosen<Table> =
  NonNullable<Table[keyof Table]> | (Table extends {readonly default: unknown} ? never : undefined);

/**
 * Maps codes of the server to our own values: `chooseBy(type, {DELIVERY_BY_RETAILER: 'dbs', default:
 * 'service'})`.
 */
export const chooseBy = <const Table extends Readonly<Record<string, unknown>>>(
  key: string | number | null | undefined,
  table: Table,
): Chosen<Table> => {
  const entry = key !== null && key !== undefined && Object.hasOwn(table, key) ? table[key] : undefined;
  return (entry ?? table.default) as Chosen<Table>;
};
