import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {adsRoot} from './ids';
import {msgs} from './messages';

type WithAnalytics = {readonly sourceIdentifier: {readonly assetId: string}};

/** Whether the link was opened by a press on an ad, which passes the id of the ad. */
export const isExtraHasAnalyticsParams = (extra: unknown): extra is WithAnalytics =>
  typeof (extra as Partial<WithAnalytics> | null | undefined)?.sourceIdentifier?.assetId === 'string';

/** "ads_feedback/42" opens the deeplink that the ads server returns for this id. */
export const handleDeeplinks: LinkHandler = {
  wakeUp: (_env, {data: {deeplink, extra}}) => {
    const [kind, id] = deeplink.pathFragments;
    if (kind !== 'ads_feedback' || !id) return none();
    const assetId = isExtraHasAnalyticsParams(extra) ? extra.sourceIdentifier.assetId : undefined;
    return [adsRoot.start(), adsRoot.send(msgs.fetchFeedback({id, assetId}))];
  },
};
