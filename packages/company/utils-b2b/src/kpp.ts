export const KPP_LENGTH = 9;

/** In documents, the KPP often follows the INN: "ИНН/КПП 7702070139/770201001". */
const TEXT_BEFORE_KPP = /^.*(?:\d{10,12}\s*[/\\|,;]|кпп)\D*(?=\d)/is;

/** "КПП 0012 01-001" → "001201001". The KPP of a foreign company has letters. */
export const parseKpp = (text: string): string =>
  text
    .replace(TEXT_BEFORE_KPP, '')
    .replace(/[^0-9a-z]/gi, '')
    .toUpperCase()
    .slice(0, KPP_LENGTH);
