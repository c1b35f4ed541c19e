/** Builds ids for the requests of a module: `buildTypedString('b2b-balance')('FETCH')`. */
export const buildTypedString =
  <Prefix extends string>(prefix: Prefix) =>
  <Name extends string>(name: Name): `${Prefix}/${Name}` =>
    `${prefix}/${name}`;

type TextPart = {readonly prefix?: string; readonly str: string | null | undefined};

/** "ИНН 7702070139 · КПП 770201001". Missing parts leave no gap. */
export const buildStringWithDotSeparator = (...parts: readonly TextPart[]): string =>
  parts
    .filter(({str}) => str)
    .map(({prefix, str}) => (prefix ? `${prefix}\u00a0${str}` : str))
    .join(' · ');

/**
 * Removes the empty parts: the tax office writes a comma for every part of an address, even for missing ones.
 */
export const buildUIAddress = (address: string | null | undefined): string =>
  (address ?? '')
    .split(',')
    .map(part => part.trim())
    .filter(Boolean)
    .join(', ');
