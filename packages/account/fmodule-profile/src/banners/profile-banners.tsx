import {CARD_GAP, CARD_OFFSET, constants, createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../main/messages';
import type {BannersCarousel} from './carousel';
import {CarouselItem} from './carousel-item';

const HEIGHT = 120;
/** The next banner looks in at the edge. */
const PART_OF_MANY = 0.83;

type Props = {readonly carousel: BannersCarousel; readonly dispatch: (message: Msg) => void};

export const ProfileBanners = memo<Props>(({carousel, dispatch}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {windowWidth} = constants;
  const height = HEIGHT * getFontScale();
  if (carousel.isLoading) {
    return (
      <View style={styles.skeleton}>
        <Skeleton padding={0} borderRadius={theme.roundings.x10}>
          <Rectangle
            width="100%"
            height={height}
            radius={theme.roundings.x10}
            backgroundColor={theme.colors.surface.surfacePrimary}
          />
        </Skeleton>
      </View>
    );
  }
  const {items} = carousel;
  if (items.length === 0) return null;
  const width = items.length === 1 ? windowWidth - 2 * CARD_OFFSET : windowWidth * PART_OF_MANY;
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
        <CarouselItem key={item.type} item={item} width={width} height={height} dispatch={dispatch} />
      ))}
    </ScrollView>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  skeleton: {marginHorizontal: CARD_OFFSET, marginBottom: paddings.x4},
  list: {flexGrow: 0, marginBottom: paddings.x4},
  content: {gap: CARD_GAP, paddingHorizontal: CARD_OFFSET},
}));
