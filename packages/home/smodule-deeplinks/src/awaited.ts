import {none} from '@lmco/core-runtime';
import {makeNavigateEffect, storeScreenName} from '@lmco/smodule-navigation';
import type {DEEPLINK_EVENT_TYPE, EventHandler} from '@lmco/smodule-root';
import {parseDeepLink} from '@lmco/smodule-root';

// Awaits its feature: whichever a link leads to. Until then links of these kinds lead to the main page. A feature
// that registers a handler takes its kind out.
const AWAITED = new Set(['category', 'loyalty_favourite_category', 'product', 'product_v2']);

const isAwaited = ([kind = '']: readonly string[]): boolean => AWAITED.has(kind);

/** Whoever offers a link as a button of the app leaves it out until there is something behind it. */
export const isLinkAwaited = (url: string): boolean => isAwaited(parseDeepLink(url)?.pathFragments ?? []);

export const awaitedLinksHandler: EventHandler<typeof DEEPLINK_EVENT_TYPE> = {
  // A link that opened the app leaves the customer where the start has led.
  wakeUp: (_env, {data: {deeplink, isInitial}}) =>
    isAwaited(deeplink.pathFragments) && !isInitial ? makeNavigateEffect({name: storeScreenName}) : none(),
};
