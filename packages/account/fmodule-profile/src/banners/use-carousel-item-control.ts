import {getSupervisor} from '@lmco/core-runtime';
import {noop} from '@lmco/core-utils';
import {
  ERaffleBannerClickedSource,
  ERaffleBannerViewedSource,
  EReferralScreenViewedSource,
} from '@lmco/smodule-analytics';
import {
  makeNavToRaffleLanding,
  makeRaffleBannerViewed,
  raffleInstanceModuleId,
} from '@lmco/smodule-raffle-entry-point';
import {useMemo} from 'react';
import type {Msg} from '../main/messages';
import {makeReferralProgramPressedMsg, makeRetained30PercentileBannerPressedMsg} from '../main/messages';
import type {CarouselItemData} from './carousel';

type Dispatch = (message: Msg) => void;

const makeBannerHandlers = (type: CarouselItemData['type'], dispatch: Dispatch) => {
  switch (type) {
    case 'referralProgramm':
      return {
        onPress: () => dispatch(makeReferralProgramPressedMsg(EReferralScreenViewedSource.ProfileBanner)),
        onViewed: noop,
      };
    case 'retained30percentile':
      return {onPress: () => dispatch(makeRetained30PercentileBannerPressedMsg()), onViewed: noop};
    case 'raffleEntryPoint': {
      const raffle = getSupervisor().getModule(raffleInstanceModuleId);
      return {
        onPress: () =>
          raffle?.dispatch(makeNavToRaffleLanding('profile', ERaffleBannerClickedSource.Profile)),
        onViewed: () => raffle?.dispatch(makeRaffleBannerViewed(ERaffleBannerViewedSource.Profile)),
      };
    }
    default:
      return {onPress: noop, onViewed: noop};
  }
};

/** Returns the handlers for pressing and viewing a banner. */
export const useCarouselItemControl = (type: CarouselItemData['type'], dispatch: Dispatch) =>
  useMemo(() => makeBannerHandlers(type, dispatch), [type, dispatch]);
