import {decodeText} from '@lmco/core-utils';
import type {ParsedDeepLink} from '@lmco/smodule-root';
import {PROMO_CODE_LINK} from './ids';

/** Returns the code that a link contains, if there is one. */
export const readLinkedPromoCode = ({
  pathFragments: [kind, code],
  query,
}: Pick<ParsedDeepLink, 'pathFragments' | 'query'>): string | undefined => {
  const found = kind === PROMO_CODE_LINK ? code : query.promotionCode;
  return found ? decodeText(found) : undefined;
};
