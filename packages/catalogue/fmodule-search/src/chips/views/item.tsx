import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ChipTab, Circle, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo, useCallback} from 'react';
import {type LayoutChangeEvent, View} from 'react-native';
import {t} from '../texts';

type SkeletonProps = {
  readonly width?: number;
  readonly marginVertical?: number;
  readonly marginLeft?: number;
  /** Adds a circle to the skeleton. The name is misspelt on purpose. */
  readonly isCicrleEnable?: boolean;
  readonly testID?: string | undefined;
};

const SKELETON_WIDTH = 192;
const CHIP_HEIGHT = 40;

/** Skeleton of a chip. */
export const ItemSkeleton = ({
  width = SKELETON_WIDTH,
  marginVertical,
  marginLeft,
  isCicrleEnable = false,
  testID,
}: SkeletonProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const margins = {
    marginVertical: marginVertical ?? theme.paddings.x4,
    marginLeft: marginLeft ?? theme.paddings.x4,
  };
  return (
    <View
      style={[styles.skeleton, {width: width + (isCicrleEnable ? CHIP_HEIGHT : 0)}, margins]}
      testID={testID}
    >
      <Skeleton padding={0}>
        <View style={styles.row}>
          {isCicrleEnable ? <Circle radius={CHIP_HEIGHT / 2} /> : null}
          <Rectangle width={width} height={CHIP_HEIGHT} radius={CHIP_HEIGHT / 2} />
        </View>
      </Skeleton>
    </View>
  );
};

export type ItemProps = {
  readonly name: string;
  readonly accessibilityLabel?: string | undefined;
  readonly index: number;
  readonly isActive: boolean;
  /** Number of chips in the bar. */
  readonly count: number;
  /** Width of the bar. 0 until it is laid out. */
  readonly width: number;
  /** Widths of all chips. Each chip adds its own when it is laid out. */
  readonly tabBarItemWidth: number[];
  /** Called with all widths once the last one is known, whichever chip that is. */
  readonly setArrayItemsWidth: (widths: readonly number[]) => void;
  readonly onPressItem: (pressed: {readonly index: number}) => void;
  readonly testID?: string | undefined;
};

const MAX_WIDTH_RATIO = 0.8;

export const Item = memo((props: ItemProps) => {
  const {name, accessibilityLabel, index, isActive, count, width, testID} = props;
  const {tabBarItemWidth, setArrayItemsWidth, onPressItem} = props;
  const measure = useCallback(
    ({nativeEvent}: LayoutChangeEvent) => {
      tabBarItemWidth[index] = nativeEvent.layout.width;
      const measuredWidths = tabBarItemWidth.slice(0, count).filter(itemWidth => itemWidth !== undefined);
      if (measuredWidths.length === count) setArrayItemsWidth([...measuredWidths]);
    },
    [tabBarItemWidth, index, count, setArrayItemsWidth],
  );
  const press = useCallback((pressed: number) => onPressItem({index: pressed}), [onPressItem]);
  if (!width)
    return <ItemSkeleton marginVertical={0} marginLeft={0} testID={combineTestID(testID, 'TabSkeleton')} />;
  return (
    <ChipTab
      title={name}
      index={index}
      isActive={isActive}
      maxWidth={width * MAX_WIDTH_RATIO}
      accessibilityRole="tab"
      accessibilityLabel={t('accessibility.fastFilter', {name: accessibilityLabel ?? name})}
      onPress={press}
      onLayout={measure}
      testID={combineTestID(testID, 'Tab')}
    />
  );
});

const stylesheet = createStyleSheet(({components}) => ({
  skeleton: {...components.hidden, height: CHIP_HEIGHT, borderRadius: CHIP_HEIGHT / 2},
  row: components.row,
}));
