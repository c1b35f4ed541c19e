import {EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {CrownsInfoModule} from '@lmco/smodule-crowns';
import {CrownsBanner} from '@lmco/smodule-crowns/views';
import {RaffleEntryPointBanner} from '@lmco/smodule-raffle-entry-point/views';
import {memo} from 'react';
import type {Msg} from '../main/messages';
import {t} from '../main/texts';
import {BannerCard} from './banner-card';
import type {CarouselItemData} from './carousel';
import {useCarouselItemControl} from './use-carousel-item-control';

type Props = {
  readonly item: CarouselItemData;
  readonly width: number;
  readonly height: number;
  readonly dispatch: (message: Msg) => void;
};

const RetainedUserBanner = (size: {
  readonly width: number;
  readonly height: number;
  readonly onPress: () => void;
}) => {
  const {theme} = useStyles();
  return (
    <BannerCard
      {...size}
      title={t('banners.retained30percentileUser.title')}
      description={t('banners.retained30percentileUser.description')}
      bgColors={[theme.colors.banner.bannersDefaultBannerGold]}
      bgImageSource={EIllustrations.IllustrationMRating}
    />
  );
};

export const CarouselItem = memo<Props>(({item, width, height, dispatch}) => {
  const {onPress, onViewed} = useCarouselItemControl(item.type, dispatch);
  const size = {width, height};
  switch (item.type) {
    case 'retained30percentile':
      return CrownsInfoModule.isCrownsV2Enabled && CrownsInfoModule.shared.state.get().type === 'loaded' ? (
        <CrownsBanner {...size} />
      ) : (
        <RetainedUserBanner {...size} onPress={onPress} />
      );
    case 'raffleEntryPoint': {
      const {type: _, subTitle, ...look} = item;
      return (
        <RaffleEntryPointBanner
          {...look}
          {...size}
          subtitle={subTitle}
          onViewed={onViewed}
          onPress={onPress}
        />
      );
    }
    default:
      return <BannerCard {...item} {...size} onPress={onPress} />;
  }
});
