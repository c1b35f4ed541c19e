import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Photo, PressArea, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {useResultAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {Rate} from '@lmco/fmodule-product-feedback/views';
import {memo, useCallback, useEffect, useRef} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {FlatList, useWindowDimensions, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {CarouselItem, State} from '../state';
import {t} from '../texts';

type ItemProps = {
  readonly item: CarouselItem;
  readonly width: number;
  readonly dispatch: (message: Msg) => void;
};

const Item = memo(({item, width, dispatch}: ItemProps) => {
  const {styles} = useStyles(stylesheet);
  const {id, title, image} = item.info;
  const source = usePicture(image);
  const open = () => dispatch(msgs.productPress({id}));
  useResultAnnounce(item.state === 'thanks' ? t('thanks') : undefined);
  return (
    <View style={[styles.item, {width}]}>
      <PressArea aria-label={title || t('openProduct')} onPress={open}>
        <Photo source={source} width={PHOTO_SIZE} />
      </PressArea>
      <View style={styles.texts}>
        <Typography.BodyM numberOfLines={1}>{title}</Typography.BodyM>
        <View style={styles.answer}>
          {item.state === 'rating' ? (
            <View style={styles.stars}>
              <Rate
                isSmallSize
                rate={item.rating ?? 0}
                onPress={score => dispatch(msgs.rate({id, score}))}
                style={styles.star}
                testID={`Rate.${id}`}
              />
            </View>
          ) : item.state === 'thanks' ? (
            <Typography.BodyMBold>{t('thanks')}</Typography.BodyMBold>
          ) : (
            <ButtonDefault
              size="s"
              buttonStyle="secondary"
              title={t('writeReview')}
              onPress={() => dispatch(msgs.leaveReview({id}))}
            />
          )}
        </View>
      </View>
    </View>
  );
});

const keyOf = ({info}: CarouselItem) => info.id;

/** Products of recent orders in a row. One press on a star is enough to rate one. */
export const ProductsFeedbackCarousel = memo(({instanceID}: {readonly instanceID: string}) => {
  const {styles} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnedModule<State | undefined, Msg>(instanceID);
  const {width: window} = useWindowDimensions();
  const width = Math.min(window - 2 * SIDE_PADDING - NEXT_CARD_VISIBLE_WIDTH, MAX_CARD_WIDTH);
  const step = width + GAP;
  const list = useRef<FlatList<CarouselItem>>(null);
  const currentIndex = state?.data.currentIndex ?? 0;
  const shownIndex = useRef(currentIndex);
  useEffect(() => {
    if (shownIndex.current === currentIndex) return;
    shownIndex.current = currentIndex;
    list.current?.scrollToOffset({offset: currentIndex * step, animated: true});
  }, [currentIndex, step]);
  const updateCurrentIndex = useCallback(
    ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
      const index = Math.round(nativeEvent.contentOffset.x / step);
      shownIndex.current = index;
      dispatch(msgs.scroll({index}));
    },
    [step, dispatch],
  );
  if (!state) return null;
  return (
    <View style={styles.block} testID="ProductsFeedbackCarousel">
      <Typography.H4Bold style={styles.title}>{t('title')}</Typography.H4Bold>
      <FlatList
        ref={list}
        horizontal
        data={state.data.items}
        keyExtractor={keyOf}
        renderItem={({item}) => <Item item={item} width={width} dispatch={dispatch} />}
        showsHorizontalScrollIndicator={false}
        snapToInterval={step}
        decelerationRate="fast"
        onMomentumScrollEnd={updateCurrentIndex}
        contentContainerStyle={styles.items}
      />
    </View>
  );
});

const SIDE_PADDING = 16;
const GAP = 8;
/** The visible part of the next product, which shows that the row continues. */
const NEXT_CARD_VISIBLE_WIDTH = 24;
const MAX_CARD_WIDTH = 360;
const PHOTO_SIZE = 72;

const stylesheet = createStyleSheet(({components, paddings, colors, roundings}) => ({
  block: {
    flex: 1,
    paddingVertical: paddings.x6,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  title: {paddingHorizontal: SIDE_PADDING, marginBottom: paddings.x4},
  items: {gap: GAP, paddingHorizontal: SIDE_PADDING},
  item: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1, gap: paddings.x2},
  answer: {height: 40, justifyContent: 'center', alignItems: 'flex-start'},
  // Aligns the star icons with the name, instead of their larger press areas.
  stars: {marginLeft: -paddings.x3},
  star: {padding: paddings.x2},
}));
