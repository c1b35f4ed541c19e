import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {LineControlCheckbox, LineControlRadio} from '../line-controls/members';
import type {ExtendedFilterBlockProps, FilterValue} from './tabs-block';

export interface ListedFilterValue extends FilterValue {
  /** The number of items with this value. */
  count?: number;
  /** Whether no item has this value. */
  isDisabled?: boolean;
  /** The text for screen readers, if it differs. */
  accessibilityText?: string;
}

export interface FilterListProps extends Omit<ExtendedFilterBlockProps, 'data'> {
  data: readonly ListedFilterValue[];
}

/** Returns the codes that are selected after a press on `code`. */
export const toggleValue = (data: readonly FilterValue[], code: string): readonly string[] =>
  data.flatMap(value => (Boolean(value.isChecked) === (value.code !== code) ? value.code : []));

type LineProps = {value: ListedFilterValue; isSingle?: boolean; onPress: () => void};

const Line = ({value, isSingle = false, onPress}: LineProps) => {
  const {text, count, isChecked = false, isDisabled = false, accessibilityText = text} = value;
  const {styles, theme} = useStyles(stylesheet, {isDisabled});
  const {textPrimary, textTertiary} = theme.colors.text;
  const Control = isSingle ? LineControlRadio : LineControlCheckbox;
  return (
    <View style={styles.line}>
      <Control
        size="m"
        description={{text, color: textPrimary}}
        rightText={count === undefined ? undefined : {text: String(count), color: textTertiary}}
        accessibilityLabel={accessibilityText}
        isChecked={isChecked}
        isDisabled={isDisabled}
        onPress={onPress}
      />
    </View>
  );
};

/** A filter with one row per value, several of which can be selected. */
export const ExtendedFilterBlockCheckboxes = memo<FilterListProps>(({code, data, onValueChange}) => (
  <View role="group">
    {data.map(value => (
      <Line
        key={value.code}
        value={value}
        onPress={() => onValueChange(code, toggleValue(data, value.code))}
      />
    ))}
  </View>
));

/** A filter with one row per value, only one of which can be selected. */
export const ExtendedFilterBlockRadios = memo<FilterListProps>(({code, data, onValueChange}) => (
  <View role="radiogroup">
    {data.map(value => (
      <Line key={value.code} value={value} isSingle onPress={() => onValueChange(code, [value.code])} />
    ))}
  </View>
));

const ALL = '';

/** Selects one category or all of them. For all, `onValueChange` gets an empty list. */
export const ExtendedFilterBlockCategoryFilter = memo<FilterListProps & {allText: string}>(
  ({data, allText, onValueChange, ...block}) => (
    <ExtendedFilterBlockRadios
      {...block}
      data={[{code: ALL, text: allText, isChecked: !data.some(({isChecked}) => isChecked)}, ...data]}
      onValueChange={(filter, codes) => onValueChange(filter, codes[0] === ALL ? [] : codes)}
    />
  ),
);

const stylesheet = createStyleSheet(() => ({
  line: {minHeight: 48, justifyContent: 'center', variants: {isDisabled: {true: {opacity: 0.4}}}},
}));
