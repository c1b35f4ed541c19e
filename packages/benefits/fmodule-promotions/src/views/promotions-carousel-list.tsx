import {Seen, useVisibilityChange} from '@lmco/utils-views/views';
import {useCallback, useEffect, useRef, useState} from 'react';
import {FlatList, type FlatListProps, StyleSheet, View} from 'react-native';
import {checkStaticRow, getKeyExtractor, useBannerSizes} from '../banners';
import type {PromotionItem} from '../server';
import {BANNER_GAP, SIDE_PADDING} from '../sizes';
import {PromoBanner} from './promo-banner';
import {useBannersAutoScroll, useViewableItemsChanged} from './row-hooks';
import {ShowAllTile} from './show-all-tile';

type Props = {
  readonly banners: readonly PromotionItem[];
  readonly onPress: (banner: PromotionItem, index: number) => void;
  readonly onAdvertiserPress: (banner: PromotionItem) => void;
  readonly onEndReached: () => void;
  /** If set, the row ends with a tile that opens all banners. */
  readonly onShowAll?: (() => void) | undefined;
  readonly onSeen: (banners: readonly PromotionItem[]) => void;
  readonly testID?: string | undefined;
};

/**
 * The maximum number of banners in a row. Customers who scroll that far can open the screen with all of them.
 */
export const MAX_VIEW_CAROUSEL_ITEMS = 20;

const standardViewabilityConfig: FlatListProps<PromotionItem>['viewabilityConfig'] = {
  minimumViewTime: 100,
  itemVisiblePercentThreshold: 95,
};

/** A row of banners. It doesn't scroll if they fit exactly. */
export const PromotionsCarouselList = (props: Props) => {
  const {banners, onPress, onAdvertiserPress, onEndReached, onShowAll, onSeen, testID} = props;
  const sizes = useBannerSizes();
  const shown = banners.slice(0, MAX_VIEW_CAROUSEL_ITEMS);
  const isStatic = checkStaticRow(banners);
  const list = useRef<FlatList<PromotionItem>>(null);
  // While the row is out of sight, it doesn't scroll by itself, and its banners don't count as seen.
  const [isVisible, setIsVisible] = useState(false);
  const place = useVisibilityChange(setIsVisible);
  const stop = useBannersAutoScroll({list, count: isStatic ? 1 : shown.length, isVisible});
  const [visibleBanners, setVisibleBanners] = useState<readonly PromotionItem[]>([]);
  const watch = useViewableItemsChanged<PromotionItem>(({changed}) =>
    setVisibleBanners(changed.flatMap(({isViewable, item}) => (isViewable ? [item] : []))),
  );
  const latestOnSeen = useRef(onSeen);
  latestOnSeen.current = onSeen;
  useEffect(() => {
    if (!isVisible || visibleBanners.length === 0) return;
    latestOnSeen.current(visibleBanners);
    setVisibleBanners([]);
  }, [isVisible, visibleBanners]);
  const renderBanner = useCallback(
    (banner: PromotionItem, index: number) => (
      <PromoBanner
        key={banner.id}
        banner={banner}
        index={index}
        width={sizes[banner.bannerPriority]}
        height={sizes.height}
        onPress={onPress}
        onAdvertiserPress={onAdvertiserPress}
      />
    ),
    [sizes, onPress, onAdvertiserPress],
  );
  if (isStatic)
    return (
      <Seen onSeen={() => onSeen(shown)} style={[styles.row, styles.still]} testID={testID}>
        {shown.map(renderBanner)}
      </Seen>
    );
  return (
    <View {...place} style={{height: sizes.height}}>
      <FlatList
        ref={list}
        horizontal
        data={shown}
        renderItem={({item, index}) => renderBanner(item, index)}
        keyExtractor={getKeyExtractor}
        initialNumToRender={2}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
        viewabilityConfig={standardViewabilityConfig}
        onViewableItemsChanged={watch}
        onTouchStart={stop}
        onScrollBeginDrag={stop}
        onEndReached={shown.length < MAX_VIEW_CAROUSEL_ITEMS ? onEndReached : undefined}
        onEndReachedThreshold={1}
        onScrollToIndexFailed={stop}
        ListFooterComponent={
          onShowAll ? <ShowAllTile width={sizes.S} height={sizes.height} onPress={onShowAll} /> : null
        }
        testID={testID}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: {gap: BANNER_GAP, paddingHorizontal: SIDE_PADDING},
  still: {flexDirection: 'row'},
});
