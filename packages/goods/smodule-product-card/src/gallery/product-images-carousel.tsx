import {NO_PRODUCT_PHOTO_IMG, pageStop} from '@lmco/dsgn-sstm';
import {combineTestID} from '@lmco/utils-views';
import {memo, useCallback, useMemo, useRef} from 'react';
import {FlatList, useWindowDimensions, View, type ViewToken} from 'react-native';
import {ProductImageItem} from '../photos/product-image-item';
import {t} from '../texts';

export type ProductImagesCarouselProps = {
  /** The URLs of the pictures. */
  readonly items: readonly string[];
  readonly onChangeVisibleImageIdx: (index: number) => void;
  readonly testID?: string;
};

const VIEWABILITY_CONFIG = {itemVisiblePercentThreshold: 50};
const NO_PHOTO = [''];

const keyOf = (address: string, index: number) => `${index} ${address}`;

/** Photos as wide as the screen, one at a time. */
export const ProductImagesCarousel = memo((props: ProductImagesCarouselProps) => {
  const {items, onChangeVisibleImageIdx, testID} = props;
  const {width} = useWindowDimensions();
  const latest = useRef(onChangeVisibleImageIdx);
  latest.current = onChangeVisibleImageIdx;
  // A list accepts no other callback after its first render.
  const report = useCallback(({changed: [first]}: {readonly changed: readonly ViewToken[]}) => {
    if (first?.isViewable && typeof first.index === 'number') latest.current(first.index);
  }, []);
  const page = useMemo(() => [pageStop, {width}], [width]);
  return (
    <FlatList
      horizontal
      // Keyboards can only scroll what they can focus, and screen readers announce what has the focus.
      tabIndex={items.length > 1 ? 0 : undefined}
      role="group"
      aria-label={t('accessibility.photos')}
      pagingEnabled
      disableIntervalMomentum
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      data={items.length > 0 ? items : NO_PHOTO}
      keyExtractor={keyOf}
      renderItem={({item}) => (
        <View style={page} aria-hidden>
          <ProductImageItem
            source={item ? {uri: item} : NO_PRODUCT_PHOTO_IMG}
            resizeMode="contain"
            testID={combineTestID(testID, 'GiftProductImage')}
          />
        </View>
      )}
      getItemLayout={(_, index) => ({length: width, offset: width * index, index})}
      initialNumToRender={1}
      maxToRenderPerBatch={3}
      windowSize={3}
      viewabilityConfig={VIEWABILITY_CONFIG}
      onViewableItemsChanged={report}
    />
  );
});
