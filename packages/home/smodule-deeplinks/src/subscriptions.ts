import type {Env} from '@lmco/core-runtime';
import {makeFunctionEffect, none} from '@lmco/core-runtime';
import type {DeeplinkEventData, LinkHandler} from '@lmco/smodule-root';
import {createTypedLinkHandler} from './handlers';
import type {LinkServices} from './services';
import type {TypedLink} from './typed-links';
import {parseDeepLink} from './typed-links';
import {EDeepLinkType} from './types';

/** A page that a stranger's link opens has its own headline, colour and picture. */
const undress = (link: TypedLink): TypedLink =>
  link.type === EDeepLinkType.PROMO_MULTI_SEARCH && link.params.slug === undefined
    ? {...link, params: {...link.params, name: undefined, color: undefined, mobileImg: undefined}}
    : link;

/** The handler of typed links, with the services that are made for each of them. */
export const initDeprecatedDeepLinkSubscriptions = (
  makeServices: (env: Env, event: DeeplinkEventData) => LinkServices,
): LinkHandler => ({
  wakeUp: (env, {data}) => {
    const link = parseDeepLink(data.deeplink.deeplink);
    if (!link) return none();
    const result = data.isOwn ? link : undress(link);
    return makeFunctionEffect(() => createTypedLinkHandler(makeServices(env, data)).handleDeeplink({result}));
  },
});
