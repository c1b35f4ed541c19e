import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, Square} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {EXTRA_SMALL_PRODUCT_CARD_HEIGHT, SMALL_PHOTO, SMALL_PRODUCT_CARD_HEIGHT} from './sizes';
import {useSmallCardWidth} from './use-small-card-width';

/** The shapes of a small card on a shelf, for a `Skeleton` around them all. */
export const SmallCardShapes = () => <Shapes width={useSmallCardWidth()} />;

const Shapes = ({width}: {readonly width: number}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {paddings, roundings} = theme;
  return (
    <View style={[styles.card, {width}]}>
      <Square width={width} radius={roundings.x8} />
      <View style={styles.lines}>
        <Rectangle width={width} height={paddings.x8} radius={roundings.x2} />
        <Rectangle width="55%" height={paddings.x8} radius={roundings.x2} />
      </View>
      <Rectangle width={width} height={40} radius={roundings.Rounded} />
    </View>
  );
};

/** Stands where a small card will be. */
export const SmallCardSkeleton = () => (
  <View style={useStyles(stylesheet).styles.start}>
    <Skeleton padding={0}>
      <Shapes width={SMALL_PHOTO} />
    </Skeleton>
  </View>
);

/** A row of goods on its way. */
export const GoodsCarouselSkeleton = ({testID}: {readonly testID?: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row} testID={testID}>
      <Skeleton padding={0}>
        {[0, 1, 2, 3].map(place => (
          <SmallCardShapes key={place} />
        ))}
      </Skeleton>
    </View>
  );
};

export const ExtraSmallCardSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {paddings, roundings} = theme;
  return (
    <View style={styles.extraSmall}>
      <Skeleton padding={0}>
        <Square width={SMALL_PHOTO} radius={roundings.x8} />
        <Rectangle width={paddings.x32} height={paddings.x10} radius={roundings.x4} />
        <Rectangle width={SMALL_PHOTO} height={40} radius={roundings.x6} />
      </Skeleton>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  card: {
    ...components.hidden,
    justifyContent: 'space-between',
    height: SMALL_PRODUCT_CARD_HEIGHT,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfacePrimary,
  },
  start: {...components.hidden, alignSelf: 'flex-start'},
  row: {...components.hidden, ...components.row, gap: paddings.x4},
  lines: {flex: 1, justifyContent: 'center', gap: paddings.x2},
  extraSmall: {
    ...components.hidden,
    justifyContent: 'space-between',
    alignSelf: 'flex-start',
    height: EXTRA_SMALL_PRODUCT_CARD_HEIGHT,
    marginHorizontal: paddings.x2,
    padding: paddings.x2,
    borderWidth: 1,
    borderColor: surface.surfaceSolidSecondary,
    borderRadius: roundings.x6,
    backgroundColor: surface.surfacePrimary,
  },
}));
