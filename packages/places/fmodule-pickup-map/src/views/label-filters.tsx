import {createStyleSheet, Shadows, useStyles} from '@lmco/dsgn-sstm';
import {Chip, useSelectedInView} from '@lmco/dsgn-sstm/views';
import type {MapFilter} from '@lmco/smodule-stores-map';
import {memo} from 'react';
import {ScrollView, useWindowDimensions, View} from 'react-native';

export const CHIP_HEIGHT = 32;

type Props = {
  readonly labels: readonly MapFilter[];
  readonly activeCode: string | undefined;
  readonly onPress: (code: string) => void;
};

/** Filters by category. A second press removes the filter. */
export const LabelFilters = memo(({labels, activeCode, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {width} = useWindowDimensions();
  const {row, selected} = useSelectedInView();
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      snapToInterval={width}
      decelerationRate="fast"
      style={styles.scroll}
      contentContainerStyle={styles.chips}
    >
      {labels.map(({code, title, icon}) => {
        const isActive = code === activeCode;
        return (
          <View key={code} ref={isActive ? selected : undefined} collapsable={false} style={styles.chip}>
            <Chip
              type={isActive ? 'secondaryFill' : 'primary'}
              label={title}
              leftIcon={{name: icon}}
              isActive={isActive}
              accessibilityRole="togglebutton"
              accessibilityState={{selected: isActive}}
              onPress={() => onPress(code)}
              prefixTestID={`PickupMapFilter-${code}`}
            />
          </View>
        );
      })}
    </ScrollView>
  );
});

const stylesheet = createStyleSheet(({paddings, roundings}) => ({
  // Space for the shadows.
  scroll: {flexGrow: 0, height: CHIP_HEIGHT + 24, marginVertical: -12},
  chips: {gap: paddings.x2, paddingHorizontal: paddings.x8, paddingVertical: 12},
  chip: {height: CHIP_HEIGHT, borderRadius: roundings.Rounded, ...Shadows.Soft.M},
}));
