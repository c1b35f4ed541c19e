import {none} from '@lmco/core-runtime';
import {AUTH_BY_PHONE_SCREEN} from '@lmco/fmodule-authorization';
import {ECompanyAddingStartedSource, ELoginSource} from '@lmco/smodule-analytics';
import {b2bEvents} from '@lmco/smodule-b2b-core';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {LINK_KINDS, REGISTER_COMPANY_SCREENS} from './ids';

/** Deeplinks to the registration. A guest signs in first, with the option for companies preselected. */
export const handleDeeplinks: LinkHandler = {
  wakeUp: ({isAuthorized}, {data: {deeplink}}) => {
    if (!LINK_KINDS.some(kind => kind === deeplink.pathFragments[0])) return none();
    return isAuthorized
      ? makeNavigateEffect({
          name: REGISTER_COMPANY_SCREENS.REGISTER,
          params: {flags: {source: ECompanyAddingStartedSource.B2BDeeplink}},
        })
      : [
          b2bEvents.userGoesToAuthorizationScreen(),
          makeNavigateEffect({
            name: AUTH_BY_PHONE_SCREEN,
            params: {initialB2bSelected: true, analyticsParams: {source: ELoginSource.B2BDeeplink}},
            merge: false,
          }),
        ];
  },
};
