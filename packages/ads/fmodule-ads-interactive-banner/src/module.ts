import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {makeAccessibilityAnnounceEffect} from '@lmco/fmodule-accessibility-utils';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {InteractiveFlags} from './ids';
import {interactiveBanner} from './ids';
import type {Msg} from './messages';
import type {State} from './state';
import {makeIsCrackedState, makeReadyState} from './state';
import {t} from './texts';

type BannerEnv = Pick<Env<InteractiveFlags>, 'flags'>;

export const init = ({flags}: BannerEnv): Update<State> => next(makeReadyState(flags));

export const update = makeUpdate<State, Msg, BannerEnv>({
  BANNER_INTERACTED: (state, _, {flags: {analyticsParams}}) => {
    const {assetId, impressionId, source} = analyticsParams;
    return pair(
      state,
      publicAnalyticsApi.trackEvent({
        eventName: 'Ads Banner Interacted',
        eventData: {assetId, impressionId, source},
      }),
    );
  },
  BANNER_CRACKED: (state, _, {flags: {analyticsParams}}) => {
    const {assetId, impressionId, source, rewardType} = analyticsParams;
    return pair(makeIsCrackedState(state), [
      publicAnalyticsApi.trackEvent({
        eventName: 'Ads Banner Cracked',
        eventData: {assetId, impressionId, source, rewardType},
      }),
      makeAccessibilityAnnounceEffect({
        text: `${t('yourPromocode')}\n${state.data.promocode}`,
        delayed: true,
        queue: true,
      }),
    ]);
  },
});

export const moduleDefinition = interactiveBanner.define({init, update});
