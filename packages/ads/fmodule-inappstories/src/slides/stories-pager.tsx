import {createStyleSheet, pageStop, useStyles} from '@lmco/dsgn-sstm';
import {CarouselPaginator, inertProps, PressArea} from '@lmco/dsgn-sstm/views';
import {AdsMarker} from '@lmco/fmodule-ads-banners/views';
import {useEffect, useRef, useState} from 'react';
import {type ImageSourcePropType, ScrollView, View} from 'react-native';
import {t} from '../texts';
import {StoriesCloseButton} from './close-button';
import {horizontalPanOnly} from './horizontal-pan';
import {SlideContent, SlideLayout} from './slide';
import {StoriesStatusBar} from './status-bar';
import {SwipeToClose} from './swipe-to-close';

export type PagerSlide = {
  readonly id: string;
  readonly image: string | ImageSourcePropType;
  readonly title: string;
  readonly description: string;
  readonly isDarkBackground: boolean;
  readonly buttonText: string;
  readonly ordInfo: {
    readonly ordCreativeMarker?: string | undefined;
    readonly markerVariant: 'normal' | 'sensitive' | 'social';
  };
};

type SlideProps = PagerSlide & {
  readonly withPager?: boolean;
  readonly onPress: () => void;
  readonly onButtonPress: () => void;
  readonly onMarkerPress: () => void;
};

/** A full-screen ad. */
export const StoriesSlide = ({
  image,
  isDarkBackground,
  ordInfo,
  onPress,
  onMarkerPress,
  ...content
}: SlideProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <SlideLayout image={image} isDarkBackground={isDarkBackground}>
      <PressArea aria-label={t('accessibility.next')} onPress={onPress} style={styles.whole} />
      <SlideContent {...content} isDarkBackground={isDarkBackground} />
      {ordInfo.ordCreativeMarker ? (
        <AdsMarker
          align="top-left"
          variant={ordInfo.markerVariant}
          onPress={onMarkerPress}
          style={styles.marker}
          testID="StoriesAds"
        />
      ) : null}
    </SlideLayout>
  );
};

export type StoriesPagerProps = {
  readonly slides: readonly PagerSlide[];
  /** Also called for the first slide. */
  readonly onSlideChange: (index: number) => void;
  readonly onButtonPress: (index: number) => void;
  readonly onMarkerPress: (index: number) => void;
  readonly onClose: () => void;
  readonly testID?: string | undefined;
};

/** Full-screen slides that change only when the customer swipes or presses. */
export const StoriesPager = (props: StoriesPagerProps) => {
  const {slides, onSlideChange, onButtonPress, onMarkerPress, onClose, testID} = props;
  const {styles} = useStyles(stylesheet);
  const pages = useRef<ScrollView>(null);
  const [width, setWidth] = useState(0);
  const [index, setIndex] = useState(0);
  const shown = useRef(index);
  shown.current = index;
  const latestOnSlideChange = useRef(onSlideChange);
  latestOnSlideChange.current = onSlideChange;
  useEffect(() => latestOnSlideChange.current(index), [index]);
  // The device was rotated, so the current slide has another position.
  useEffect(() => pages.current?.scrollTo({x: shown.current * width, animated: false}), [width]);
  const showNextSlide = () => {
    if (index + 1 < slides.length) pages.current?.scrollTo({x: (index + 1) * width, animated: true});
    else onClose();
  };
  const isDark = slides[index]?.isDarkBackground ?? false;
  const hasPages = slides.length > 1;
  return (
    <SwipeToClose onClose={onClose}>
      <StoriesStatusBar isCurrentSlideDark={isDark} />
      <View
        style={styles.pages}
        onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}
        testID={testID}
      >
        <ScrollView
          ref={pages}
          horizontal
          pagingEnabled
          bounces={false}
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={16}
          style={horizontalPanOnly}
          onScroll={({nativeEvent}) => {
            if (width > 0) setIndex(Math.round(nativeEvent.contentOffset.x / width));
          }}
        >
          {width > 0
            ? slides.map((slide, page) => (
                <View
                  key={slide.id}
                  style={[styles.page, pageStop, {width}]}
                  {...(page !== index && inertProps)}
                >
                  <StoriesSlide
                    {...slide}
                    withPager={hasPages}
                    onPress={showNextSlide}
                    onButtonPress={() => onButtonPress(page)}
                    onMarkerPress={() => onMarkerPress(page)}
                  />
                </View>
              ))
            : null}
        </ScrollView>
      </View>
      {hasPages ? (
        <View style={styles.marks} pointerEvents="none">
          <CarouselPaginator
            carouselItems={slides.length}
            position={index + 1}
            selectedColor={isDark ? 'surfacePrimary' : 'surfaceAccentBlack'}
            unSelectedColor="surfaceAdditional"
          />
        </View>
      ) : null}
      <StoriesCloseButton onPress={onClose} />
    </SwipeToClose>
  );
};

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  whole: {position: 'absolute', inset: 0},
  marker: {top: insets.top + paddings.x10, left: paddings.x8},
  pages: {flex: 1},
  page: {height: '100%'},
  marks: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: Math.max(insets.bottom, paddings.x8) + paddings.x4,
    alignItems: 'center',
  },
}));
