import type {Env} from '@lmco/core-runtime';
import {makeFunctionEffect, none} from '@lmco/core-runtime';
import type {DeeplinkEventData, LinkHandler} from '@lmco/smodule-root';
import {createTypedLinkHandler} from './handlers';
import type {LinkServices} from './services';
import type {TypedLink} from './typed-links';
import {parseDeepLink} from './typed-links';
import {EDeepLinkType} from './types';

/** Removes the title, colour and picture of an external link, so that the page shows its own. */
const removeCustomLook = (link: TypedLink): TypedLink =>
  link.type === EDeepLinkType.PROMO_MULTI_SEARCH && link.params.slug === undefined
    ? {...link, params: {...link.params, name: undefined, color: undefined, mobileImg: undefined}}
    : link;

/** The handler of typed links. Its services are created for each link. */
export const initDeprecatedDeepLinkSubscriptions = (
  makeServices: (env: Env, event: DeeplinkEventData) => LinkServices,
): LinkHandler => ({
  wakeUp: (env, {data}) => {
    const link = parseDeepLink(data.deeplink.deeplink);
    if (!link) return none();
    const result = data.isOwn ? link : removeCustomLook(link);
    return makeFunctionEffect(() => createTypedLinkHandler(makeServices(env, data)).handleDeeplink({result}));
  },
});
