import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {getListPadding, getPlatesCount, PLATE_HEIGHT} from './measures';

/** Skeleton of a store. */
export const Plate = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.plate}>
      <Skeleton padding={0}>
        <Rectangle width={LOGO_SIZE} height={LOGO_SIZE} radius={16} />
        <View style={styles.words}>
          <Rectangle width="56%" height={16} radius={8} />
          <Rectangle width="72%" height={12} radius={6} />
        </View>
      </Skeleton>
    </View>
  );
};

type PlatesProps = {readonly expectedCount?: number | undefined};

/** Skeleton of the first stores: as many as fit the window, or `expectedCount` if that is less. */
export const FilteredPlatesSkeleton = memo(({expectedCount = Number.POSITIVE_INFINITY}: PlatesProps) => {
  const {styles} = useStyles(stylesheet);
  const {height} = useWindowDimensions();
  return (
    <View style={styles.block}>
      {Array.from({length: Math.min(expectedCount, getPlatesCount(height))}, (_, i) => (
        <Plate key={i} />
      ))}
    </View>
  );
});

export const LoadMoreSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.more}>
      <Plate />
      <Plate />
    </View>
  );
});

const LOGO_SIZE = 56;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {screen}) => ({
  block: {
    ...components.hidden,
    paddingVertical: paddings.x4,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  more: {...components.hidden, backgroundColor: colors.surface.surfacePrimary},
  plate: {
    ...components.rowAI,
    height: PLATE_HEIGHT,
    gap: paddings.x6,
    marginVertical: paddings.x5,
    marginHorizontal: getListPadding(screen.width),
  },
  words: {flex: 1, gap: paddings.x4},
}));
