import type {PictureSource} from '@lmco/dsgn-sstm';
import {EIllustrations} from '@lmco/dsgn-sstm';
import {BannerCard, Illustration} from '@lmco/dsgn-sstm/views';
import {CrownsInfoModule} from '@lmco/smodule-crowns';
import {CrownsBanner} from '@lmco/smodule-crowns/views';
import {RaffleEntryPointBanner} from '@lmco/smodule-raffle-entry-point/views';
import {memo} from 'react';
import type {Msg} from '../main/messages';
import {t} from '../main/texts';
import type {CarouselItemData} from './carousel';
import {useCarouselItemControl} from './use-carousel-item-control';

type Props = {
  readonly item: CarouselItemData;
  readonly width: number;
  readonly height: number;
  readonly dispatch: (message: Msg) => void;
};

const PICTURE_SIZE = 88;

type PicturedProps = {
  readonly title: string;
  readonly description: string;
  readonly color?: string | undefined;
  readonly picture: PictureSource;
  readonly width: number;
  readonly height: number;
  readonly onPress: () => void;
};

const BannerWithPicture = ({description, picture, ...card}: PicturedProps) => (
  <BannerCard
    {...card}
    about={description}
    picture={<Illustration source={picture} width={PICTURE_SIZE} height={PICTURE_SIZE} preserveAspectRatio />}
    pictureWidth={PICTURE_SIZE}
  />
);

export const CarouselItem = memo<Props>(({item, width, height, dispatch}) => {
  const {onPress, onViewed} = useCarouselItemControl(item.type, dispatch);
  const size = {width, height};
  switch (item.type) {
    case 'retained30percentile':
      return CrownsInfoModule.isCrownsV2Enabled && CrownsInfoModule.shared.state.get().type === 'loaded' ? (
        <CrownsBanner {...size} />
      ) : (
        <BannerWithPicture
          {...size}
          title={t('banners.retained30percentileUser.title')}
          description={t('banners.retained30percentileUser.description')}
          picture={EIllustrations.IllustrationMRating}
          onPress={onPress}
        />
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
      return (
        <BannerWithPicture
          {...size}
          title={item.title}
          description={item.description}
          color={item.bgColors[0]}
          picture={item.bgImageSource}
          onPress={onPress}
        />
      );
  }
});
