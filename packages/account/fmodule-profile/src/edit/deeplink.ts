import {none} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {DEEPLINK_EVENT_TYPE, EventHandler} from '@lmco/smodule-root';
import {PROFILE_EDIT_ROUTE_NAME} from './route';

/** A guest's link does nothing: there is no profile to edit. */
export const deeplinkHandler: EventHandler<typeof DEEPLINK_EVENT_TYPE> = {
  wakeUp: ({isAuthorized}, {data: {deeplink}}) =>
    isAuthorized && deeplink.pathFragments[0] === 'profile_edit'
      ? makeNavigateEffect({name: PROFILE_EDIT_ROUTE_NAME, params: {}})
      : none(),
};
