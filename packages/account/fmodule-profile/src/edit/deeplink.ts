import {none} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {DEEPLINK_EVENT_TYPE, EventHandler} from '@lmco/smodule-root';
import {PROFILE_EDIT_ROUTE_NAME} from './route';

/** Opens the screen for editing the profile. Ignored for guests, because they have no profile. */
export const deeplinkHandler: EventHandler<typeof DEEPLINK_EVENT_TYPE> = {
  wakeUp: ({isAuthorized}, {data: {deeplink}}) =>
    isAuthorized && deeplink.pathFragments[0] === 'profile_edit'
      ? makeNavigateEffect({name: PROFILE_EDIT_ROUTE_NAME, params: {}})
      : none(),
};
