import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, RadioMark, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useRef} from 'react';
import {FlatList} from 'react-native';
import {t} from '../texts';

type Category = {readonly id: number; readonly name: string};

type OptionProps = {
  readonly category: Category;
  readonly index: number;
  readonly selectedId: number;
  readonly onSelect: (index: number) => void;
};

export const CATEGORY_SELECT_OPTION_HEIGHT = 54;

export const RestaurantSingleCategorySelectOption = memo((props: OptionProps) => {
  const {category, index, selectedId, onSelect} = props;
  const {styles} = useStyles(stylesheet);
  const isSelected = category.id === selectedId;
  const Name = isSelected ? Typography.BodyLBold : Typography.BodyL;
  return (
    <PressArea
      role="radio"
      aria-checked={isSelected}
      aria-label={t('accessibility.taxonLabel', {name: category.name})}
      onPress={() => {
        if (!isSelected) onSelect(index);
      }}
      testID={`Category.${category.id}`}
      style={({pressed}) => [styles.option, pressed && styles.pressed]}
    >
      <Name numberOfLines={1} style={styles.name}>
        {category.name}
      </Name>
      <RadioMark isChecked={isSelected} />
    </PressArea>
  );
});

type Props = {
  readonly categories: readonly Category[];
  readonly selectedId: number;
  readonly onSelect: (index: number) => void;
};

/** All sections one below the other, with the current one selected. */
export const RestaurantSingleCategorySelect = ({categories, selectedId, onSelect}: Props) => {
  const {styles} = useStyles(stylesheet);
  const list = useRef<FlatList>(null);
  const selected = categories.findIndex(({id}) => id === selectedId);
  // Keeps one row above the selected one visible, to show that there are more.
  const offset = Math.max(0, selected - 1) * CATEGORY_SELECT_OPTION_HEIGHT;
  return (
    <FlatList
      ref={list}
      role="radiogroup"
      aria-label={t('category')}
      data={categories as Category[]}
      keyExtractor={({id}) => String(id)}
      renderItem={({item, index}) => (
        <RestaurantSingleCategorySelectOption
          category={item}
          index={index}
          selectedId={selectedId}
          onSelect={onSelect}
        />
      )}
      getItemLayout={(_, index) => ({
        index,
        length: CATEGORY_SELECT_OPTION_HEIGHT,
        offset: index * CATEGORY_SELECT_OPTION_HEIGHT,
      })}
      // With `initialScrollIndex`, Android would leave the first rows empty if the list is too short to scroll.
      onLayout={() => list.current?.scrollToOffset({offset, animated: false})}
      contentContainerStyle={styles.list}
    />
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  list: {paddingBottom: paddings.x8},
  option: {
    ...components.rowAI,
    gap: paddings.x6,
    height: CATEGORY_SELECT_OPTION_HEIGHT,
    paddingHorizontal: paddings.x8,
  },
  name: {flex: 1},
  pressed: {opacity: 0.7},
}));
