import type {Effects, Env} from '@lmco/core-runtime';
import {isWebPage} from '@lmco/fmodule-ads-web-view';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {isOwnUrl} from '@lmco/smodule-http';
import {publicRootApi} from '@lmco/smodule-root';
import type {UserInfoState} from '@lmco/smodule-user-info';
import {getUserInfoFromEnv, getUserInfoFromState} from '@lmco/smodule-user-info';

/** Empty for guests. */
export const getCustomerUUIDPlaceholder = (userState: UserInfoState | undefined): string =>
  getUserInfoFromState(userState)?.id ?? '';

/** Stands in a link for the customer's id. */
const CUSTOMER = '{customerUUID}';

/** A page of our own may ask who comes. No other host learns it. */
export const openStoryLink = (link: string, env: Pick<Env, 'config' | 'state'>): Effects => {
  const isOwn = isWebPage(link) && isOwnUrl(link, env.config);
  if (!isWebPage(link) || (isOwn && !link.includes(CUSTOMER)))
    return publicRootApi.openDeepLink({url: link, extra: {source: 'in_app_story'}});
  const id = isOwn ? getCustomerUUIDPlaceholder(getUserInfoFromEnv(env)) : '';
  return makeOpenUrlInAppBrowserEffect({url: link.replaceAll(CUSTOMER, encodeURIComponent(id))});
};
