import {makeDisposeEffect, none} from '@lmco/core-runtime';
import type {DEEPLINK_EVENT_TYPE, EventHandler} from '@lmco/smodule-root';
import type {Flags} from './messages';
import {linkSignIn} from './messages';

/** Handles sign-in links from the bank's app. A second link restarts the sign-in. */
export const handleDeeplinks: EventHandler<typeof DEEPLINK_EVENT_TYPE> = {
  wakeUp: (_env, {data: {deeplink}}) => {
    const {pathFragments, query, deeplink: seamlessUri} = deeplink;
    if (pathFragments[0] !== 'olva_id_auto') return none();
    const flags: Flags = {seamlessUri, to: query.to};
    return [makeDisposeEffect({instanceModuleId: linkSignIn.id}), linkSignIn.start({flags})];
  },
};
