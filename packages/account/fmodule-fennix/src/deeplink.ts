import {makeDisposeEffect, none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import type {Flags} from './ids';
import {fennix, LINK_PATH} from './ids';
import {fennixMsgs} from './messages';

export const handleDeeplinks: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) => {
    const {pathFragments, query} = deeplink;
    const {code = '', state = '', olvaIDRedirect, to, utmSource, withAddress} = query;
    if (pathFragments[0] === LINK_PATH) return fennix.send(fennixMsgs.handleFennixDeeplink({code, state}));
    if (!olvaIDRedirect) return none();
    const flags: Flags = {
      olvaIDRedirect,
      to,
      utmSource,
      withAddress: withAddress === 'true',
      isOlvaIdAuto: pathFragments[0] === 'olva_id_auto',
    };
    return [makeDisposeEffect({instanceModuleId: fennix.id}), fennix.start({flags})];
  },
};
