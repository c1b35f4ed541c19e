import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {memo, useCallback, useMemo, useRef} from 'react';
import {FlatList} from 'react-native';
import type {Chip as ChipRecord, Data} from '../state';
import {Chip} from './chip';

type ShownChip = ChipRecord & {readonly isEnabled: boolean; readonly iconUrl?: string | undefined};

const keyOf = ({id, type}: ChipRecord): string => `${id}-${type}`;

const getShownChips = ({categories = [], verticals = []}: Data): readonly ShownChip[] => [
  ...verticals.map(({id, name, promotionsCount}) => ({
    id,
    type: 'vertical' as const,
    name,
    isEnabled: promotionsCount > 0,
  })),
  ...categories.map(({id, name, promotionsCount, iconUrl}) => ({
    id,
    type: 'category' as const,
    name,
    isEnabled: promotionsCount > 0,
    iconUrl,
  })),
];

type Props = {readonly data: Data; readonly onSelectChip: (chip: ChipRecord) => void};

/** The chips that filter the list by product category. */
export const ChipsList = memo(({data, onSelectChip}: Props) => {
  const {styles} = useStyles(stylesheet);
  const list = useRef<FlatList<ShownChip>>(null);
  const chips = useMemo(() => getShownChips(data), [data]);
  const {activeChip} = data;
  const select = useCallback(
    (chip: ChipRecord, index: number) => {
      onSelectChip(chip);
      list.current?.scrollToIndex({index, viewPosition: 0.5, animated: true});
    },
    [onSelectChip],
  );
  // With only one category there is nothing to choose.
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
      // There are only a few chips, with different widths. All are rendered at once, so that a press can
      // scroll to any of them.
      initialNumToRender={chips.length}
      onScrollToIndexFailed={() => {}}
      renderItem={({item, index}) => (
        <Chip
          {...item}
          index={index}
          isActive={activeChip ? keyOf(activeChip) === keyOf(item) : false}
          onSelect={select}
        />
      )}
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
