/*
 * Shows photos as pages as wide as the window in a horizontal scroll, with badges over them and
 * dots if there are several. The scroll offset becomes a page number in state, which is limited to
 * the images at hand and then goes both to onImageViewed and to the paginator. A product without
 * images gets one page with the picture for missing photos.
 */
import {createStyleSheet, NO_PRODUCT_PHOTO_IMG, useStyles} from '@lmco/dsgn-sstm';
import {CarouselPaginator, ImageWithFallback} from '@lmco/dsgn-sstm/views';
import type {ProductImage} from '@lmco/smodule-products';
import {memo, type ReactNode, useEffect, useMemo, useState} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  useWindowDimensions,
  View,
} from 'react-native';
import type {ImageViewed} from '../screen/messages';
import {t} from '../texts';

type PhotoProps = {
  /**
   * Undefined on the one page of a product without photos.
   */
  readonly image: ProductImage | undefined;
  readonly width: number;
  /**
   * Decides with width how the photo is fitted: 600 by 390 is wider than 1.5 to 1 and gets
   * 'contain', 400 by 390 gets 'cover'.
   */
  readonly height: number;
  readonly isFaded: boolean;
  readonly label: string;
};

/** Cards have shown the small picture already: it stands there until the large one has come. */
const Photo = memo(({image, width, height, isFaded, label}: PhotoProps) => {
  const {styles} = useStyles(stylesheet, {isFaded});
  // This and known keep their identity while image does, so a change of size or fading doesn't
  // hand over new source objects.
  const source = useMemo(() => (image ? {uri: image.productUrl} : NO_PRODUCT_PHOTO_IMG), [image]);
  const known = useMemo(() => image && {uri: image.smallUrl}, [image]);
  return (
    <View role="img" accessible aria-label={label} style={[styles.page, {width, height}]}>
      <ImageWithFallback
        source={source}
        defaultSource={known}
        errorSource={NO_PRODUCT_PHOTO_IMG}
        // A wide window would show no more than a strip of it.
        resizeMode={width > height * 1.5 ? 'contain' : 'cover'}
        style={styles.photo}
      />
    </View>
  );
});

export type ProductImagesProps = {
  readonly images: readonly ProductImage[];
  readonly height: number;
  /** Sold out. */
  readonly isFaded?: boolean;
  /** Over the photo, at its lower left. */
  readonly badges?: ReactNode;
  readonly onImageViewed: (viewed: ImageViewed) => void;
  readonly onFullImageToggled: (isOpen: boolean) => void;
};

/** The photos of a product from edge to edge, one at a time. */
export const ProductImages = memo(
  ({images, height, isFaded = false, badges, onImageViewed}: ProductImagesProps) => {
    const {styles} = useStyles(stylesheet);
    const {width} = useWindowDimensions();
    // The page last scrolled to. It may lie past the end once images gets shorter, so the rest
    // goes by index.
    const [shown, setShown] = useState(0);
    // With shown at 4 and two images left this is 1; with no images the inner max turns -1 into 0.
    const index = Math.min(shown, Math.max(images.length - 1, 0));
    // Reports the first photo after mounting too, not only after a swipe. A new images array or a
    // new callback reports the same photo again, so both should stay the same between renders.
    useEffect(
      () => onImageViewed({imageIndex: index, productImages: images, viewOption: 'card'}),
      [index, images, onImageViewed],
    );
    // Rounding changes the page halfway: at a width of 400 an offset of 190 gives 0 and 210 gives
    // 1. Pulling beyond the start makes the offset negative, which max holds at 0; beyond the end,
    // index does the limiting.
    const follow = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) =>
      setShown(Math.max(Math.round(nativeEvent.contentOffset.x / width), 0));
    // Just for drawing: onImageViewed still gets the empty images, and the dots go by their
    // length.
    const pages: readonly (ProductImage | undefined)[] = images.length > 0 ? images : [undefined];
    return (
      <View style={{height}}>
        <ScrollView
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          onScroll={follow}
          scrollEventThrottle={50}
        >
          {pages.map((image, page) => (
            <Photo
              key={page}
              image={image}
              width={width}
              height={height}
              isFaded={isFaded}
              label={t('accessibility.photo', {index: page + 1, count: pages.length})}
            />
          ))}
        </ScrollView>
        <View style={styles.badges}>{badges}</View>
        {images.length > 1 ? (
          <View style={styles.dots}>
            <CarouselPaginator
              carouselItems={images.length}
              position={index + 1}
              selectedColor="surfaceAccentBlack"
              unSelectedColor="surfaceAdditional"
            />
          </View>
        ) : null}
      </View>
    );
  },
);

/**
 * The dots span the whole width, so without pointerEvents 'none' they would catch swipes meant for
 * the photos. The variant isFaded works in Photo alone, the one that passes it to useStyles.
 */
const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  page: {backgroundColor: colors.surface.surfaceSolidSecondary},
  photo: {width: '100%', height: '100%', variants: {isFaded: {true: {opacity: 0.4}}}},
  badges: {...components.rowAI, position: 'absolute', left: 16, bottom: 32, gap: paddings.x2},
  dots: {position: 'absolute', left: 0, right: 0, bottom: 32, pointerEvents: 'none'},
}));
