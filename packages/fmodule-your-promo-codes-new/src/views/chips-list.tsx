/*
 * Shows a horizontal row of chips, verticals before categories, and reports presses to its owner.
 * The selection isn't kept here: a chip becomes active only when the owner passes `data` with a
 * new `activeChip`.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Chip} from '@lmco/dsgn-sstm/views';
import {memo, useMemo, useRef} from 'react';
import {FlatList} from 'react-native';
import type {Chip as ChipRecord, Data} from '../state';
import {t} from '../texts';

type Shown = ChipRecord & {readonly isEnabled: boolean};

/**
 * An id alone may occur in both lists. With the type added, `7-vertical` and `7-category` remain
 * two different chips.
 */
const keyOf = ({id, type}: ChipRecord): string => `${id}-${type}`;

/**
 * A missing list counts as empty. A chip without promotions stays in the row but is disabled.
 */
const collect = ({categories = [], verticals = []}: Data): readonly Shown[] =>
  [
    ...verticals.map(vertical => ({...vertical, type: 'vertical' as const})),
    ...categories.map(category => ({...category, type: 'category' as const})),
  ].map(({id, type, name, promotionsCount}) => ({id, type, name, isEnabled: promotionsCount > 0}));

type Props = {readonly data: Data; readonly onSelectChip: (chip: ChipRecord) => void};

/** Narrows the list to one kind of goods. */
export const ChipsList = memo(({data, onSelectChip}: Props) => {
  const {styles} = useStyles(stylesheet);
  const list = useRef<FlatList<Shown>>(null);
  // The hooks stand before the early return below, because React needs the same hooks on each
  // render.
  const chips = useMemo(() => collect(data), [data]);
  const {activeChip} = data;
  // One kind of goods leaves nothing to choose.
  if (chips.length < 2) return null;
  return (
    <FlatList
      ref={list}
      horizontal
      data={chips}
      extraData={activeChip}
      keyExtractor={keyOf}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.chips}
      // Few, and of different widths: all are measured, so that a press can scroll to any of them.
      initialNumToRender={chips.length}
      onScrollToIndexFailed={() => {}}
      renderItem={({item, index}) => {
        // `isEnabled` serves the drawing only, so the owner receives the chip without it.
        const {isEnabled, ...chip} = item;
        // Compared by key, because `collect` makes new objects that are never identical to
        // `activeChip`.
        const isActive = activeChip ? keyOf(activeChip) === keyOf(item) : false;
        return (
          <Chip
            size="l"
            type="secondaryFill"
            label={{text: item.name, style: 'semibold'}}
            isActive={isActive}
            isDisabled={!isEnabled}
            accessibilityRole="menuitem"
            accessibilityState={{disabled: !isEnabled, selected: isActive}}
            accessibilityLabel={t('accessibility.chip', {chip: item.name})}
            onPress={() => {
              onSelectChip(chip);
              // A `viewPosition` of 0.5 brings the pressed chip to the middle, which reveals its
              // neighbours on both sides.
              list.current?.scrollToIndex({index, viewPosition: 0.5, animated: true});
            }}
          />
        );
      }}
    />
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  chips: {
    gap: paddings.x3,
    paddingHorizontal: paddings.x8,
    paddingTop: paddings.x2,
    paddingBottom: paddings.x6,
  },
}));
