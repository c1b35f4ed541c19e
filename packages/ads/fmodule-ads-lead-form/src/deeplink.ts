import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {publicAdsLeadFormApi} from './api';
import {DEEPLINK_NAME} from './ids';

/** "ads_lead_poll/<uuid>" */
export const deeplinkHandler: LinkHandler = {
  wakeUp: (_env, {data: {deeplink, extra}}) => {
    const [kind, pollUuid] = deeplink.pathFragments;
    return kind === DEEPLINK_NAME && pollUuid
      ? publicAdsLeadFormApi.makeOpenAdsLeadFormEffect({pollUuid, analyticsParams: Object(extra)})
      : none();
  },
};
