import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {FImage, ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {InfinityCarousel, ItemMarker} from '@lmco/fmodule-ads-banners/views';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import {getBannerWidth, PROMO_BLOCK_HEIGHT} from '../height';
import type {PromoBlockItem} from '../items';
import type {ContentProps} from './content-props';
import type {AdsActions} from './use-actions';

type ItemProps = {readonly banner: PromoBlockItem; readonly actions: AdsActions};

/** An offer in two lines of text, with an image. */
const CarouselPromoBlockItem = memo(({banner, actions}: ItemProps) => {
  const {styles} = useStyles(stylesheet);
  const {title, description, image} = banner;
  return (
    <View style={styles.page}>
      <ScalingArea
        onPress={() => actions.onBannerClicked(banner)}
        accessibilityLabel={`${title}. ${description}`}
        style={styles.block}
      >
        <View style={styles.texts}>
          <Typography.BodyLBold numberOfLines={2} maxFontSizeMultiplier={1.15}>
            {title}
          </Typography.BodyLBold>
          <Typography.BodyS numberOfLines={1} maxFontSizeMultiplier={1.15} style={styles.quiet}>
            {description}
          </Typography.BodyS>
        </View>
        <FImage source={image} resizeMode="contain" style={styles.picture} />
      </ScalingArea>
      <ItemMarker item={banner} onPress={actions.onMarkerClicked} />
    </View>
  );
});

export const PromoBlockCarousel = (props: ContentProps<'promo-block'>) => {
  const {content, actions, isAutoScrollEnabled, testID} = props;
  const renderItem = useCallback(
    (banner: PromoBlockItem) => <CarouselPromoBlockItem banner={banner} actions={actions} />,
    [actions],
  );
  return (
    <InfinityCarousel
      items={content.items}
      renderItem={renderItem}
      itemWidth={getBannerWidth()}
      autoscroll={isAutoScrollEnabled}
      onItemViewed={actions.onBannerViewed}
      testID={testID}
    />
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  page: {height: PROMO_BLOCK_HEIGHT, marginHorizontal: 4},
  block: {
    ...components.rowAI,
    flex: 1,
    gap: paddings.x4,
    paddingLeft: paddings.x8,
    paddingRight: 56,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  texts: {flex: 1, gap: paddings.x1},
  quiet: {color: colors.text.textSecondary},
  picture: {width: 64, height: 64},
}));
