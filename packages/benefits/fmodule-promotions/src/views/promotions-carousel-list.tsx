import type {SharedValue} from '@lmco/core-animation/views';
import {useCallback, useRef} from 'react';
import {FlatList, type FlatListProps, StyleSheet, View} from 'react-native';
import {checkStaticRow, getKeyExtractor, useBannerSizes} from '../banners';
import type {PromotionItem} from '../server';
import {BANNER_GAP, INSET} from '../sizes';
import {PromoBanner} from './promo-banner';
import {useBannersAutoScroll, useViewableItemsChanged} from './row-hooks';
import {ShowAllTile} from './show-all-tile';

type Props = {
  readonly banners: readonly PromotionItem[];
  readonly onPress: (banner: PromotionItem, index: number) => void;
  readonly onAdvertiserPress: (banner: PromotionItem) => void;
  readonly onEndReached: () => void;
  /** Ends the row with a way to all of them. */
  readonly onShowAll?: (() => void) | undefined;
  readonly onSeen: (banners: readonly PromotionItem[]) => void;
  /** Of the page: a row out of sight stands still. */
  readonly scrollY?: SharedValue<number> | undefined;
  readonly testID?: string | undefined;
};

/** Whoever scrolls so far wants the page with all of them. */
export const MAX_VIEW_CAROUSEL_ITEMS = 20;

const standardViewabilityConfig: FlatListProps<PromotionItem>['viewabilityConfig'] = {
  minimumViewTime: 100,
  itemVisiblePercentThreshold: 95,
};

/** Banners side by side. Those that just fill a row don't scroll. */
export const PromotionsCarouselList = (props: Props) => {
  const {banners, onPress, onAdvertiserPress, onEndReached, onShowAll, onSeen, scrollY, testID} = props;
  const sizes = useBannerSizes();
  const shown = banners.slice(0, MAX_VIEW_CAROUSEL_ITEMS);
  const isStatic = checkStaticRow(banners);
  const list = useRef<FlatList<PromotionItem>>(null);
  const {place, stop} = useBannersAutoScroll({list, count: isStatic ? 1 : shown.length, scrollY});
  const watch = useViewableItemsChanged<PromotionItem>(({changed}) => {
    const seen = changed.filter(({isViewable}) => isViewable);
    if (seen.length > 0) onSeen(seen.map(({item}) => item));
  });
  const draw = useCallback(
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
      <View style={[styles.row, styles.still]} testID={testID}>
        {shown.map(draw)}
      </View>
    );
  return (
    <View {...place} style={{height: sizes.height}}>
      <FlatList
        ref={list}
        horizontal
        data={shown}
        renderItem={({item, index}) => draw(item, index)}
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
  row: {gap: BANNER_GAP, paddingHorizontal: INSET},
  still: {flexDirection: 'row'},
});
