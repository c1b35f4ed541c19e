import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {FImage, ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {AdsImageBanner, InfinityCarousel, ItemMarker} from '@lmco/fmodule-ads-banners/views';
import {LinearGradient} from 'expo-linear-gradient';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import {getBannerWidth} from '../height';
import type {BannerItem} from '../items';
import type {ContentProps} from './content-props';
import type {AdsActions} from './use-actions';

type ItemProps = {readonly item: BannerItem; readonly actions: AdsActions};

/** A banner whose title is drawn by the app, above a gradient. */
const TextBanner = ({item, actions}: ItemProps) => {
  const {styles} = useStyles(stylesheet);
  const {title = '', backgroundGradient = ['#F2F2F2', '#F2F2F2'], image, imageAspectRatio = 1} = item;
  return (
    <View style={styles.banner}>
      <ScalingArea
        onPress={() => actions.onBannerClicked(item)}
        accessibilityLabel={title}
        style={styles.whole}
      >
        <LinearGradient
          colors={[...backgroundGradient]}
          start={GRADIENT_START}
          end={GRADIENT_END}
          style={styles.ground}
        >
          <FImage
            source={image}
            resizeMode="contain"
            style={[styles.picture, {aspectRatio: imageAspectRatio}]}
          />
          <Typography.H4Bold numberOfLines={3} maxFontSizeMultiplier={1.15} style={styles.title}>
            {title}
          </Typography.H4Bold>
        </LinearGradient>
      </ScalingArea>
      <ItemMarker item={item} onPress={actions.onMarkerClicked} />
    </View>
  );
};
const GRADIENT_START = {x: 0, y: 0};
const GRADIENT_END = {x: 1, y: 0};

const CarouselBannerItem = memo(({item, actions}: ItemProps) => {
  const press = useCallback(() => actions.onBannerClicked(item), [actions, item]);
  const pressMarker = useCallback(() => actions.onMarkerClicked(item), [actions, item]);
  if (item.creativeFormat === 'TGO') return <TextBanner item={item} actions={actions} />;
  const {ordCreativeMarker, markerVariant, ageRestriction} = item.ordInfo;
  return (
    <AdsImageBanner
      image={item.image}
      accessibilityLabel={item.titleText}
      isMarkerVisible={ordCreativeMarker !== ''}
      markerVariant={markerVariant}
      ageRestriction={ageRestriction}
      onPress={press}
      onMarkerPress={pressMarker}
    />
  );
});

const BANNER_MARGIN = 4;

export const AdsBannersCarousel = ({
  content,
  actions,
  isAutoScrollEnabled,
  testID,
}: ContentProps<'banners'>) => {
  const width = getBannerWidth();
  const height = width / (content.aspectRatio ?? 1);
  const renderItem = useCallback(
    (item: BannerItem) => (
      <View style={{height, marginHorizontal: BANNER_MARGIN}}>
        <CarouselBannerItem item={item} actions={actions} />
      </View>
    ),
    [actions, height],
  );
  return (
    <InfinityCarousel
      items={content.items}
      renderItem={renderItem}
      itemWidth={width}
      autoscroll={isAutoScrollEnabled}
      onItemViewed={actions.onBannerViewed}
      testID={testID}
    />
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  banner: {...components.hidden, flex: 1, borderRadius: roundings.x10},
  whole: {flex: 1},
  ground: {flex: 1, justifyContent: 'center', paddingLeft: paddings.x8},
  // The image may be as wide as the banner. Then the title is drawn over it.
  picture: {position: 'absolute', right: 0, height: '100%'},
  title: {maxWidth: '60%', color: colors.text.onLightTextPrimary},
}));
