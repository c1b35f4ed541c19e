export const KPP_LENGTH = 9;

/** "КПП 0012 01-001" → "001201001". Those of foreign companies have letters. */
export const readKpp = (text: string): string =>
  text
    .replace(/[^0-9a-z]/gi, '')
    .toUpperCase()
    .slice(0, KPP_LENGTH);
