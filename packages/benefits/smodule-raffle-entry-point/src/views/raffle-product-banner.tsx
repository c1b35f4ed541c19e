import {createStyleSheet, getSizedImageUrl, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, ImageWithFallback, ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {ERaffleBannerClickedSource, ERaffleBannerViewedSource} from '@lmco/smodule-analytics';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import {Seen} from '@lmco/utils-views/views';
import {memo} from 'react';
import {raffle} from '../ids';
import {makeNavToRaffleLanding, makeRaffleBannerViewed} from '../messages';
import {BannerBackground} from './ground';
import {useRaffleInfo} from './use-raffle';

type Props = {
  /** The marketing badges of the product. */
  readonly productBadges: ProductBadgeSet | null | undefined;
};

const PICTURE_SIZE = 40;

const trackBannerViewed = () =>
  raffle.dispatch(makeRaffleBannerViewed(ERaffleBannerViewedSource.ProductCard));
const openRaffle = () =>
  raffle.dispatch(makeNavToRaffleLanding('productCard', ERaffleBannerClickedSource.ProductCard));

/** Says on a product's screen that the product takes part in the raffle. */
export const RaffleProductBanner = memo<Props>(({productBadges}) => {
  const {styles} = useStyles(stylesheet);
  const banner = useRaffleInfo()?.productCard;
  const badges = Object.values(productBadges ?? {}).flatMap(each => each ?? []);
  const isShown = badges.some(({id}) => banner?.badgesIds.includes(String(id)));
  if (!banner || !isShown) return null;
  const {title, backgroundColors, imageLink} = banner;
  return (
    <Seen onSeen={trackBannerViewed}>
      <ScalingArea onPress={openRaffle} aria-label={title} style={styles.card} testID="RaffleProductBanner">
        <BannerBackground colors={backgroundColors} style={styles.background}>
          {imageLink ? (
            <ImageWithFallback
              source={{uri: getSizedImageUrl(imageLink, PICTURE_SIZE)}}
              style={styles.picture}
            />
          ) : null}
          <Typography.BodyMBold style={styles.title}>{title}</Typography.BodyMBold>
          <Icon name={IconNames.chevronsChevronRight16} size={16} />
        </BannerBackground>
      </ScalingArea>
    </Seen>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings}) => ({
  card: {overflow: 'hidden', borderRadius: roundings.x10},
  background: {
    ...components.rowAI,
    gap: paddings.x6,
    paddingVertical: paddings.x6,
    paddingHorizontal: paddings.x8,
  },
  picture: {width: PICTURE_SIZE, height: PICTURE_SIZE},
  title: {flex: 1},
}));
