import {none} from '@lmco/core-runtime';
import {makeNavigateEffect, storeScreenName} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {DEEPLINK_EVENT_TYPE, parseDeepLink, raiseEvent} from '@lmco/smodule-root';
import {BONUS_CATEGORIES_KIND} from './kinds';

type MakePath = (retailerId: string, id: string) => string;

const makeProductPath: MakePath = (retailerId, id) => `retailer/${retailerId}/product/${id}`;

/** "category/7/12" and "product/7/345" are short forms of the retailer's own links. */
const STORE_PATHS: Readonly<Record<string, MakePath>> = {
  category: (retailerId, id) => `retailer/${retailerId}/category/${id}`,
  product: makeProductPath,
  product_v2: makeProductPath,
};

const expandShortLink = ([kind = '', retailerId, id]: readonly string[]): string | undefined =>
  kind === BONUS_CATEGORIES_KIND
    ? 'loyalty_balance_modal'
    : retailerId && id
      ? STORE_PATHS[kind]?.(retailerId, id)
      : undefined;

export const shortLinkHandler: LinkHandler = {
  wakeUp: (env, {data}) => {
    const {pathFragments, deeplink: url} = data.deeplink;
    const path = expandShortLink(pathFragments);
    const deeplink = path && parseDeepLink(url.replace(/:\/\/[^?]*/, `://${path}`));
    if (deeplink) return raiseEvent(env, DEEPLINK_EVENT_TYPE, {...data, deeplink});
    // If the link started the app, the customer stays on the screen that the start has opened.
    return data.isInitial ? none() : makeNavigateEffect({name: storeScreenName});
  },
};
