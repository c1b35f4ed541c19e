import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {GAP, getItemSize} from '../layout';

const CELLS_WITHOUT_OFFSET = 12;
const CELLS_WITH_OFFSET = 9;

export const WaterfallCatalogEmptyItem = () => <View style={useStyles(stylesheet).styles.empty} />;

export const WaterfallCatalogSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.cell, styles.filled]}>
      <Skeleton padding={0} borderRadius={12}>
        <Rectangle width="100%" height="100%" borderRadius={4} />
      </Skeleton>
    </View>
  );
});

type Props = {
  readonly columnsCount: number;
  /** Space for a header that floats over the screen. */
  readonly paddingTop?: number;
  readonly testID?: string;
};

/** Skeleton of the grid while the categories load. */
export const WaterfallCatalogSkeletonList = ({columnsCount, paddingTop, testID}: Props) => {
  const hasOffset = paddingTop !== undefined;
  const {styles, theme} = useStyles(stylesheet, {hasOffset});
  const cell = useMemo(() => {
    const {width, height} = getItemSize(columnsCount);
    return {height, minWidth: width, maxWidth: width, marginHorizontal: GAP / 2};
  }, [columnsCount]);
  return (
    <View
      style={[styles.grid, hasOffset && {marginTop: paddingTop + theme.constants.headerHeight}]}
      testID={testID}
    >
      {Array.from({length: hasOffset ? CELLS_WITH_OFFSET : CELLS_WITHOUT_OFFSET}, (_, place) => (
        <View key={place} style={cell}>
          <WaterfallCatalogSkeleton />
        </View>
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  cell: {
    flex: 1,
    width: '100%',
    overflow: 'hidden',
    marginVertical: paddings.x2,
    borderRadius: roundings.x6,
  },
  empty: {flex: 1},
  filled: {backgroundColor: colors.surface.surfacePrimary},
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingHorizontal: paddings.x6,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      hasOffset: {
        true: {
          flex: 1,
          paddingTop: paddings.x8,
          borderTopLeftRadius: roundings.x12,
          borderTopRightRadius: roundings.x12,
        },
        false: {paddingTop: paddings.x6 + paddings.x8, paddingBottom: paddings.x8},
      },
    },
  },
}));
