import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockHeader} from '@lmco/dsgn-sstm/views';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useReloadOnReturn} from '@lmco/utils-views/views';
import {useEffect, useMemo, useRef} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {CarouselState} from '../state';
import {selectorCarousel} from '../state';
import {t} from '../texts';
import {Card} from './card';
import {CARD_GAP, CARD_OFFSET, CARD_WIDTH} from './sizes';
import {SkeletonList} from './skeleton-list';

type ViewProps = BoundProps<CarouselState, Msg> & {readonly tags: readonly string[]};

const CarouselView = ({state, dispatch, tags}: ViewProps) => {
  const {styles} = useStyles(stylesheet);
  const {isLoading, promotions, isMultiple, isShouldScrollToTop} = state;
  const row = useRef<ScrollView>(null);
  const isFocused = useIsFocused();
  useEffect(() => dispatch(isFocused ? msgs.focusScreen() : msgs.blurScreen()), [dispatch, isFocused]);
  useEffect(() => dispatch(msgs.syncTags(tags)), [dispatch, tags]);
  useReloadOnReturn(() => dispatch(msgs.refreshPromotions()));
  useEffect(() => {
    if (!isShouldScrollToTop) return;
    dispatch(msgs.sortCarouselPromotions());
    row.current?.scrollTo({x: 0, animated: true});
  }, [dispatch, isShouldScrollToTop]);
  if (isLoading) return <SkeletonList />;
  if (promotions.length === 0) return null;
  return (
    <View style={styles.block} testID="PromoCodeCards">
      <BlockHeader
        isShelf
        title={t('title')}
        onMorePress={isMultiple ? () => dispatch(msgs.navigateToScreen()) : undefined}
        style={styles.header}
        testID="PromoCodeCards-Header"
      />
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEnabled={isMultiple}
        decelerationRate="fast"
        snapToInterval={CARD_WIDTH + CARD_GAP}
        disableIntervalMomentum
        contentContainerStyle={styles.row}
      >
        {promotions.map(item => (
          <View key={item.id} style={styles.card}>
            <Card isOnWhite item={item} dispatch={dispatch} />
          </View>
        ))}
      </ScrollView>
    </View>
  );
};

const ConnectedCarousel = connect(moduleDefinition, CarouselView, selectorCarousel);

type Props = {
  /** The tags that select the codes. */
  readonly tags: readonly string[];
  /** Where the row is placed. */
  readonly source: string;
};

/** A row of the promo codes that a page offers. Renders nothing if there are none. */
export const PromoCodeCardsCarousel = ({tags, source}: Props) => {
  const {addOnDisposeCallback} = useDisposeOnUnmountHandler();
  const flags = useMemo(() => ({tags, source}), [tags, source]);
  return <ConnectedCarousel tags={tags} flags={flags} addOnDisposeCallback={addOnDisposeCallback} />;
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  block: {
    paddingVertical: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  header: {paddingHorizontal: paddings.x8},
  row: {gap: CARD_GAP, paddingHorizontal: CARD_OFFSET},
  card: {width: CARD_WIDTH},
}));
