import {none} from '@lmco/core-runtime';
import {parseUrl} from '@lmco/core-utils';
import type {LinkHandler} from '@lmco/smodule-root';
import {makeOpenPageEffect} from '@lmco/smodule-startup';
import {getPageKey, MACRO_PROMOTION_LINK, MACRO_PROMOTION_SCREEN_NAME} from './ids';

const decodeLinkValue = (value: string): string => parseUrl(`?value=${value}`).query.value ?? '';

/** Handles links like "macro_promo/<slug>?source=…". */
export const deepLinkHandler: LinkHandler = {
  wakeUp: (env, {data: {deeplink: link}}) => {
    const [kind, encoded = ''] = link.pathFragments;
    const slug = decodeLinkValue(encoded);
    if (kind !== MACRO_PROMOTION_LINK || slug === '') return none();
    const {deeplink: deepLink} = link;
    return makeOpenPageEffect(env, {
      name: MACRO_PROMOTION_SCREEN_NAME,
      key: getPageKey(slug),
      merge: true,
      params: {flags: {slug, source: parseUrl(deepLink).query.source, deepLink}},
    });
  },
};
