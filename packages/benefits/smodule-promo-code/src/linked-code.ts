import type {ParsedDeepLink} from '@lmco/smodule-root';
import {PROMO_CODE_LINK} from './ids';

const decode = (text: string): string => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/** The code that a link brings, if it brings one. */
export const readLinkedPromoCode = ({
  pathFragments: [kind, code],
  query,
}: Pick<ParsedDeepLink, 'pathFragments' | 'query'>): string | undefined => {
  const found = kind === PROMO_CODE_LINK ? code : query.promotionCode;
  return found ? decode(found) : undefined;
};
