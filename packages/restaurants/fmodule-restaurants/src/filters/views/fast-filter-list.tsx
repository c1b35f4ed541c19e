import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Chip, Circle, FiltersButton, Rectangle, Skeleton, useSelectedInView} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {ScrollView, View} from 'react-native';
import {t} from '../texts';
import type {FilterItem} from '../types';

type Props = {
  readonly fastFilters: readonly FilterItem[];
  /** Number of selected filters. */
  readonly selectedFiltersAmount: number;
  readonly onChange: (change: Pick<FilterItem, 'code' | 'isSelected'>) => void;
  /** Opens the modal of all filters. Without it there are only the chips. */
  readonly onMenuPress?: (() => void) | undefined;
  readonly testID?: string | undefined;
};

/** The chips that filter the list at once. */
export const FastFilterList = memo((props: Props) => {
  const {fastFilters, selectedFiltersAmount: amount, onChange, onMenuPress, testID} = props;
  const {styles} = useStyles(stylesheet, {isCompact: !onMenuPress});
  const {row, selected} = useSelectedInView();
  return (
    <View style={styles.container}>
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.row}
        contentContainerStyle={styles.content}
        testID={testID}
      >
        {onMenuPress ? (
          <FiltersButton
            count={amount}
            onPress={onMenuPress}
            accessibilityLabel={
              amount > 0 ? t('accessibility.allFiltersChosen', {amount}) : t('accessibility.allFilters')
            }
            prefixTestID={combineTestID(testID, 'Menu')}
          />
        ) : null}
        {fastFilters.map(({code, value, title, isSelected}) => (
          <View key={`${code}${value}`} ref={isSelected ? selected : undefined} collapsable={false}>
            <Chip
              size="l"
              label={{text: title, style: isSelected ? 'semibold' : 'regular'}}
              isActive={isSelected}
              onPress={() => onChange({code, isSelected: !isSelected})}
              prefixTestID={combineTestID(testID, code)}
            />
          </View>
        ))}
      </ScrollView>
    </View>
  );
});

type SkeletonProps = {readonly isShowMenuButton: boolean};

/** Reserves the place of the row. */
export const FastFilterListPlaceholder = ({isShowMenuButton}: SkeletonProps) => (
  <View style={useStyles(stylesheet, {isCompact: !isShowMenuButton}).styles.container} />
);

export const FastFilterListSkeleton = ({isShowMenuButton}: SkeletonProps) => {
  const {styles} = useStyles(stylesheet, {isCompact: !isShowMenuButton});
  return (
    <View style={styles.container}>
      <View style={styles.skeleton}>
        <Skeleton padding={0}>
          <Circle radius={CHIP_HEIGHT / 2} />
          <Rectangle width={120} height={CHIP_HEIGHT} radius={CHIP_HEIGHT / 2} />
        </Skeleton>
      </View>
    </View>
  );
};

const CHIP_HEIGHT = 40;

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  container: {
    justifyContent: 'center',
    variants: {
      isCompact: {
        true: {height: CHIP_HEIGHT, marginHorizontal: -paddings.x8},
        false: {
          height: 64,
          borderBottomLeftRadius: roundings.x10,
          borderBottomRightRadius: roundings.x10,
          backgroundColor: colors.surface.surfacePrimary,
        },
      },
    },
  },
  row: {flexGrow: 0},
  content: {...components.rowAI, gap: paddings.x3, height: 64, paddingHorizontal: paddings.x8},
  skeleton: {...components.row, gap: paddings.x3, height: CHIP_HEIGHT, paddingHorizontal: paddings.x8},
}));
