import {CARD_GAP, CARD_OFFSET, createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BANNER_CARD_HEIGHT, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {ScrollView, useWindowDimensions, View} from 'react-native';
import type {Msg} from '../main/messages';
import type {BannersCarousel} from './carousel';
import {CarouselItem} from './carousel-item';

/**
 * If there are several banners, each one is this much narrower than the window, so that the next one is
 * partly visible.
 */
const NEXT_BANNER_VISIBLE_WIDTH = 48;

type Props = {readonly carousel: BannersCarousel; readonly dispatch: (message: Msg) => void};

export const ProfileBanners = memo<Props>(({carousel, dispatch}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {width: windowWidth} = useWindowDimensions();
  if (carousel.isLoading) {
    return (
      <View style={styles.skeleton}>
        <Skeleton padding={0}>
          <Rectangle width="100%" height={BANNER_CARD_HEIGHT} radius={theme.roundings.x8} />
        </Skeleton>
      </View>
    );
  }
  const {items} = carousel;
  if (items.length === 0) return null;
  const width = items.length === 1 ? windowWidth - 2 * CARD_OFFSET : windowWidth - NEXT_BANNER_VISIBLE_WIDTH;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      decelerationRate="fast"
      snapToInterval={width + CARD_GAP}
      style={styles.list}
      contentContainerStyle={styles.content}
    >
      {items.map(item => (
        <CarouselItem
          key={item.type}
          item={item}
          width={width}
          height={BANNER_CARD_HEIGHT}
          dispatch={dispatch}
        />
      ))}
    </ScrollView>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  skeleton: {marginHorizontal: CARD_OFFSET, marginBottom: paddings.x4},
  list: {flexGrow: 0, marginBottom: paddings.x4},
  content: {gap: CARD_GAP, paddingHorizontal: CARD_OFFSET},
}));
