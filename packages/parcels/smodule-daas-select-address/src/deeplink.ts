import {none} from '@lmco/core-runtime';
import type {DEEPLINK_EVENT_TYPE, EventHandler, ParsedDeepLink} from '@lmco/smodule-root';
import {showDaasFx} from './api';
import {DAAS_MAIN} from './ids';
import type {ShowParams} from './messages';

const getDaasDeeplinkParams = ({deeplink, query: {claimId}}: ParsedDeepLink): ShowParams => ({
  claimId: claimId || undefined,
  source: {daasMainPageLoaded: 'deeplink'},
  deeplinkUrl: deeplink,
});

export const handleDeeplinks: EventHandler<typeof DEEPLINK_EVENT_TYPE> = {
  wakeUp: (_env, {data: {deeplink}}) =>
    deeplink.pathFragments[0] === DAAS_MAIN ? showDaasFx(getDaasDeeplinkParams(deeplink)) : none(),
};
