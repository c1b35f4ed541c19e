import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LineControlRadio} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

type LineProps<Value> = {
  readonly name: string;
  readonly isSelected: boolean;
  readonly categoryValue: Value;
  readonly onSelect: (value: Value) => void;
};

const Line = <Value,>({name, isSelected, categoryValue, onSelect}: LineProps<Value>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.line}>
      <LineControlRadio
        size="l"
        title={{text: name, style: isSelected ? 'semibold' : 'regular'}}
        isChecked={isSelected}
        onPress={() => onSelect(categoryValue)}
      />
    </View>
  );
};

/** One of several categories to choose from. */
export const CategoryLine = memo(Line) as typeof Line;

type ListProps<Value> = {
  readonly categories: readonly {readonly name: string; readonly value: Value}[];
  readonly selected: Value;
  readonly onSelect: (value: Value) => void;
};

export const CategoryList = <Value,>({categories, selected, onSelect}: ListProps<Value>) => (
  <View role="radiogroup">
    {categories.map(({name, value}) => (
      <CategoryLine
        key={String(value)}
        name={name}
        isSelected={value === selected}
        categoryValue={value}
        onSelect={onSelect}
      />
    ))}
  </View>
);

const stylesheet = createStyleSheet(({paddings}) => ({line: {paddingVertical: paddings.x4}}));
