import type {Effects, Env} from '@lmco/core-runtime';
import {isWebPage} from '@lmco/fmodule-ads-web-view';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {isOwnUrl} from '@lmco/smodule-http';
import {publicRootApi} from '@lmco/smodule-root';
import type {UserInfoState} from '@lmco/smodule-user-info';
import {getUserInfoFromEnv, getUserInfoFromState} from '@lmco/smodule-user-info';

/** Returns an empty string for guests. */
export const getCustomerUUIDPlaceholder = (userState: UserInfoState | undefined): string =>
  getUserInfoFromState(userState)?.id ?? '';

const CUSTOMER_ID_PLACEHOLDER = '{customerUUID}';

/** Opens the link of a story. Only our own pages get the customer's id. */
export const openStoryLink = (link: string, env: Pick<Env, 'config' | 'state'>): Effects => {
  const isOwnPage = isWebPage(link) && isOwnUrl(link, env.config);
  if (!isWebPage(link) || (isOwnPage && !link.includes(CUSTOMER_ID_PLACEHOLDER)))
    return publicRootApi.openDeepLink({url: link, extra: {source: 'in_app_story'}});
  const id = isOwnPage ? getCustomerUUIDPlaceholder(getUserInfoFromEnv(env)) : '';
  return makeOpenUrlInAppBrowserEffect({
    url: link.replaceAll(CUSTOMER_ID_PLACEHOLDER, encodeURIComponent(id)),
  });
};
