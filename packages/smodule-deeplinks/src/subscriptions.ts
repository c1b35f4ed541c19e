import type {Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import type {DeeplinkEventData} from '@lmco/smodule-root';
import {DEEPLINK_EVENT_TYPE, regEventHandler} from '@lmco/smodule-root';
import {createTypedLinkHandler} from './handlers';
import type {LinkServices} from './services';
import {parseDeepLink} from './typed-links';

/** From now on typed links are handled, with the services that are made for each of them. */
export const initDeprecatedDeepLinkSubscriptions = (
  makeServices: (env: Env, event: DeeplinkEventData) => LinkServices,
): void =>
  regEventHandler(
    {
      wakeUp: (env, {data}) => {
        const result = parseDeepLink(data.deeplink.deeplink);
        if (!result) return none();
        return () => createTypedLinkHandler(makeServices(env, data)).handleDeeplink({result});
      },
    },
    [DEEPLINK_EVENT_TYPE],
  );
