import {StyleRuntime} from '@lmco/core-theme';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {FImage, ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {InfinityCarousel, ItemMarker} from '@lmco/fmodule-ads-banners/views';
import {HeroBannerPaginator} from '@lmco/fmodule-retailer-home/views';
import {LinearGradient} from 'expo-linear-gradient';
import {memo, useCallback, useMemo, useState} from 'react';
import {View} from 'react-native';
import {getBannerWidth, getHeroBannerHeight} from '../height';
import type {HeroBannerItem} from '../items';
import type {ContentProps} from './content-props';
import type {AdsActions} from './use-actions';

/** The address is above the banner, in the same card. */
const ADDRESS_HEIGHT = 52;
const ADDRESS_MARGIN = 8;

type ItemProps = {readonly item: HeroBannerItem; readonly actions: AdsActions; readonly height: number};

const Texts = ({item}: Pick<ItemProps, 'item'>) => {
  const {styles} = useStyles(stylesheet, {isOnDark: item.isDarkBackground});
  return (
    <View style={styles.texts}>
      <Typography.H4Bold numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.title}>
        {item.title}
      </Typography.H4Bold>
      <Typography.BodyS numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.quiet}>
        {item.subtitle}
      </Typography.BodyS>
      {item.buttonText ? (
        <Typography.BodySBold numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.button}>
          {item.buttonText}
        </Typography.BodySBold>
      ) : null}
    </View>
  );
};

const HeroBanner = memo(({item, actions, height}: ItemProps) => {
  const {styles} = useStyles(stylesheet);
  const {title, subtitle, buttonText, backgroundGradient, image} = item;
  return (
    <View style={[styles.banner, {height}]}>
      <ScalingArea
        onPress={() => actions.onBannerClicked(item)}
        accessibilityLabel={[title, subtitle, buttonText].filter(Boolean).join('. ')}
        style={styles.whole}
      >
        <LinearGradient
          colors={[...backgroundGradient]}
          start={GRADIENT_START}
          end={GRADIENT_END}
          style={styles.ground}
        >
          <Texts item={item} />
          <FImage source={image} resizeMode="contain" style={styles.picture} />
        </LinearGradient>
      </ScalingArea>
      <ItemMarker item={item} onPress={actions.onMarkerClicked} />
    </View>
  );
});
const GRADIENT_START = {x: 0, y: 0};
const GRADIENT_END = {x: 1, y: 1};

/** Banners below the address, in the card that contains both. */
export const HeroBannerCarousel = ({
  content,
  actions,
  isAutoScrollEnabled,
  testID,
}: ContentProps<'hero-banner'>) => {
  const {styles} = useStyles(stylesheet);
  const {items} = content;
  const [currentItemIndex, setCurrentItemIndex] = useState(0);
  const height = getHeroBannerHeight() - StyleRuntime.insets.top - ADDRESS_HEIGHT - ADDRESS_MARGIN;
  const renderItem = useCallback(
    (item: HeroBannerItem) => <HeroBanner item={item} actions={actions} height={height} />,
    [actions, height],
  );
  const reportViewedBanner = useCallback(
    (item: HeroBannerItem) => {
      setCurrentItemIndex(items.indexOf(item));
      actions.onBannerViewed(item);
    },
    [actions, items],
  );
  const pages = useMemo(() => ({items, currentItemIndex}), [items, currentItemIndex]);
  return (
    <View style={styles.hero} testID={testID}>
      <InfinityCarousel
        items={items}
        renderItem={renderItem}
        itemWidth={getBannerWidth()}
        autoscroll={isAutoScrollEnabled}
        onItemViewed={reportViewedBanner}
      />
      {items.length > 1 ? (
        <View pointerEvents="none" style={styles.pages}>
          <HeroBannerPaginator content={pages} />
        </View>
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {insets}) => ({
  hero: {
    paddingTop: insets.top + ADDRESS_HEIGHT + ADDRESS_MARGIN,
    backgroundColor: colors.surface.surfacePrimary,
  },
  banner: {...components.hidden, marginHorizontal: 4, borderRadius: roundings.x10},
  whole: {width: '100%', height: '100%'},
  ground: {...components.rowAI, width: '100%', height: '100%', paddingLeft: paddings.x8, paddingRight: 48},
  texts: {flex: 1},
  title: {
    variants: {
      isOnDark: {true: {color: colors.text.onDarkTextPrimary}, false: {color: colors.text.textPrimary}},
    },
  },
  quiet: {
    variants: {
      isOnDark: {true: {color: colors.text.onDarkTextSecondary}, false: {color: colors.text.textSecondary}},
    },
  },
  button: {
    marginTop: paddings.x2,
    variants: {
      isOnDark: {true: {color: colors.text.onDarkTextPrimary}, false: {color: colors.text.textPrimary}},
    },
  },
  picture: {width: 72, height: 72},
  pages: {position: 'absolute', left: 0, right: 0, bottom: 8, alignItems: 'center'},
}));
