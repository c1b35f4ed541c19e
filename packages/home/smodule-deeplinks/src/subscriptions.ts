import type {Env} from '@lmco/core-runtime';
import {makeFunctionEffect, none} from '@lmco/core-runtime';
import type {DeeplinkEventData, LinkHandler} from '@lmco/smodule-root';
import {createTypedLinkHandler} from './handlers';
import type {LinkServices} from './services';
import {parseDeepLink} from './typed-links';

/** The handler of typed links, with the services that are made for each of them. */
export const initDeprecatedDeepLinkSubscriptions = (
  makeServices: (env: Env, event: DeeplinkEventData) => LinkServices,
): LinkHandler => ({
  wakeUp: (env, {data}) => {
    const result = parseDeepLink(data.deeplink.deeplink);
    if (!result) return none();
    return makeFunctionEffect(() => createTypedLinkHandler(makeServices(env, data)).handleDeeplink({result}));
  },
});
