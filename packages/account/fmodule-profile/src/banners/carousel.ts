import type {PictureSource} from '@lmco/dsgn-sstm';
import {EIllustrations, lightColors} from '@lmco/dsgn-sstm';
import {CrownsInfoModule} from '@lmco/smodule-crowns';
import type {RaffleBanner} from '@lmco/smodule-raffle-entry-point';
import {isRaffleLoadedState} from '@lmco/smodule-raffle-entry-point';
import type {ReferralProgramState} from '@lmco/smodule-referral-program';
import type {State} from '../main/state';

type RaffleAppearance = Omit<RaffleBanner, 'subTitle' | 'backgroundColors' | 'deeplink'> & {
  readonly bgColors: readonly string[];
};

export type RaffleViewData =
  | {readonly isLoading: true; readonly instanceId: string}
  | (RaffleAppearance & {readonly isLoading: false; readonly instanceId: string; readonly subtitle?: string});

export const getRaffleState = ({data: {raffleEntryPoint}}: State): RaffleViewData | null => {
  if (raffleEntryPoint === null) return null;
  const {instanceId, state} = raffleEntryPoint;
  if (state.type === 'LOADING') return {isLoading: true, instanceId};
  if (!isRaffleLoadedState(state) || !state.data.profile) return null;
  const {subTitle, backgroundColors, deeplink: _, ...look} = state.data.profile;
  return {...look, isLoading: false, instanceId, subtitle: subTitle, bgColors: backgroundColors};
};

export type CarouselItemData =
  | {readonly type: 'retained30percentile'}
  | (RaffleAppearance & {readonly type: 'raffleEntryPoint'; readonly subTitle?: string})
  | {
      /** The misspelling is part of the interface. */
      readonly type: 'referralProgramm';
      readonly title: string;
      readonly description: string;
      readonly bgColors: readonly string[];
      readonly bgImageSource: PictureSource;
    };

export type BannersCarousel =
  {readonly isLoading: true} | {readonly isLoading: false; readonly items: readonly CarouselItemData[]};

const getCrownsState = () => ({
  isEnabled: CrownsInfoModule.isCrownsV2Enabled,
  kind: CrownsInfoModule.shared.state.get().type,
});

/** Returns the banners of the profile. They appear together, when the data of all of them has loaded. */
export const getBannersCarousel = (
  raffle: RaffleViewData | null,
  isRetainedUser: boolean,
  referral: ReferralProgramState | undefined,
  crowns: ReturnType<typeof getCrownsState> = getCrownsState(),
): BannersCarousel => {
  if (raffle?.isLoading || !referral?.data.isBannerLoaded || crowns.kind === 'loading')
    return {isLoading: true};

  const items: CarouselItemData[] = [];
  if (isRetainedUser || (crowns.isEnabled && crowns.kind === 'loaded'))
    items.push({type: 'retained30percentile'});
  if (raffle) {
    const {isLoading: _, instanceId: __, subtitle, ...look} = raffle;
    items.push({...look, type: 'raffleEntryPoint', subTitle: subtitle});
  }
  const {banner} = referral.data;
  if (banner) {
    items.push({
      type: 'referralProgramm',
      title: banner.title,
      description: banner.description,
      bgColors: [lightColors.surface.surfaceSolidSecondary],
      bgImageSource: banner.imageUrl
        ? {uri: banner.imageUrl}
        : EIllustrations.IllustrationReferralGirlWithCoins,
    });
  }
  return {isLoading: false, items};
};
