/** Names of requests of one module: `buildTypedString('b2b-balance')('FETCH')`. */
export const buildTypedString =
  <Prefix extends string>(prefix: Prefix) =>
  <Name extends string>(name: Name): `${Prefix}/${Name}` =>
    `${prefix}/${name}`;

type Part = {readonly prefix?: string; readonly str: string | null | undefined};

/** "ИНН 7702070139 · КПП 770201001": what is missing leaves no gap. */
export const buildStringWithDotSeparator = (...parts: readonly Part[]): string =>
  parts
    .filter(({str}) => str)
    .map(({prefix, str}) => (prefix ? `${prefix}\u00a0${str}` : str))
    .join(' · ');

/** An address as the tax office writes it has a comma for every part, also for those that are empty. */
export const buildUIAddress = (address: string | null | undefined): string =>
  (address ?? '')
    .split(',')
    .map(part => part.trim())
    .filter(Boolean)
    .join(', ');
