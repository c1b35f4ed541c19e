import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {LINK_KIND} from './ids';
import {CrownsInfoModule} from './info';

export const deeplinkHandler: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) => {
    if (deeplink.pathFragments[0] === LINK_KIND) CrownsInfoModule.shared.handleDeeplink();
    return none();
  },
};
