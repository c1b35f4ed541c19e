import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Chip, PageBlock, Tooltip} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo, useState} from 'react';
import {View} from 'react-native';
import type {FullFilterChange} from '../operations';
import type {FilterGroup} from '../types';
import {FilterTitle} from './filter-title';

type ChipProps = {
  readonly name: string;
  readonly isSelected: boolean;
  readonly onChipPress: () => void;
  readonly testID?: string | undefined;
};

/** A long name is cut off. A long press shows all of it. */
export const RestaurantFilterChip = memo(({name, isSelected, onChipPress, testID}: ChipProps) => {
  const [isLongPressed, setLongPressed] = useState(false);
  return (
    <View style={chipStyle}>
      <Tooltip text={name} isShow={isLongPressed}>
        <Chip
          size="l"
          label={{text: name, style: 'semibold'}}
          isActive={isSelected}
          onPress={onChipPress}
          onLongPress={() => setLongPressed(true)}
          onPressOut={() => setLongPressed(false)}
          prefixTestID={testID}
        />
      </Tooltip>
    </View>
  );
});

const chipStyle = {maxWidth: '100%'} as const;

type Props = {
  readonly filter: FilterGroup;
  readonly onSelectFilter: (change: FullFilterChange) => void;
  readonly testID?: string | undefined;
};

/** A group in the modal of all filters. */
export const RestaurantFilterGroup = memo(({filter, onSelectFilter, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {type, title, items, isSelected} = filter;
  return (
    <PageBlock style={styles.group} testID={testID}>
      <FilterTitle title={title} isSelected={isSelected} />
      <View style={styles.chips}>
        {items.map(({code, value, title: name, isSelected: isChosen}) => (
          <RestaurantFilterChip
            key={`${code}${value}`}
            name={name}
            isSelected={isChosen}
            onChipPress={() => onSelectFilter({type, code, value, isSelected: !isChosen})}
            testID={combineTestID(testID, 'RestaurantFilterChip')}
          />
        ))}
      </View>
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  group: {gap: paddings.x6},
  chips: {...components.row, flexWrap: 'wrap', gap: paddings.x4},
}));
