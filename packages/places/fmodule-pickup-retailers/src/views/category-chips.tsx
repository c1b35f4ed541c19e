/*
 * Draws a scrolling row of category chips and dispatches the code of the one pressed. It keeps no
 * selection of its own: the active code comes in through the props, and update decides whether a
 * press sets or clears it.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Chip, useSelectedInView} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {categoryFilterPress} from '../messages';
import type {PickupLabel} from '../server';

type Props = {
  readonly labels: readonly PickupLabel[];
  readonly activeCode: string | undefined;
  readonly dispatch: (message: Msg) => void;
};

/** Filters by category. A second press removes the filter. */
export const CategoryChips = memo(({labels, activeCode, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {row, selected} = useSelectedInView();
  const named = labels.filter(({title}) => title);
  // One category leaves nothing to choose from. Labels without a title are dropped before
  // counting, so two labels with a single title also hide the row. This return has to stay below
  // the hooks, which must run on every render.
  if (named.length < 2) return null;
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroll}
      contentContainerStyle={styles.chips}
    >
      {named.map(({code, title}) => (
        <View key={code} ref={code === activeCode ? selected : undefined} collapsable={false}>
          <Chip
            label={title}
            isActive={code === activeCode}
            accessibilityRole="togglebutton"
            accessibilityState={{selected: code === activeCode}}
            onPress={() => dispatch(categoryFilterPress({code}))}
            prefixTestID={`PickupCategory-${code}`}
          />
        </View>
      ))}
    </ScrollView>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  scroll: {flexGrow: 0},
  chips: {gap: paddings.x4, paddingHorizontal: paddings.x8},
}));
