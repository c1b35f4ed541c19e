import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, useState} from 'react';
import {View} from 'react-native';
import {Tabs, type TabsItem} from '../tabs/tabs';

export interface FilterValue extends TabsItem {
  code: string;
  isChecked?: boolean;
}

export interface ExtendedFilterBlockProps {
  /** The code of the filter. */
  code: string;
  data: readonly FilterValue[];
  onValueChange: (filterCode: string, valueCodes: readonly string[]) => void;
}

const findChecked = (data: readonly FilterValue[]) => data.findIndex(({isChecked}) => isChecked);

/** A filter with a few values, only one of which can be selected. */
export const ExtendedFilterBlockTabs = memo<ExtendedFilterBlockProps>(({code, data, onValueChange}) => {
  const {styles} = useStyles(stylesheet);
  const [choice, setChoice] = useState({data, index: findChecked(data)});
  // New data from the server replaces the customer's selection.
  const current = choice.data === data ? choice : {data, index: findChecked(data)};
  if (current !== choice) setChoice(current);
  return (
    <View style={styles.container}>
      <Tabs
        items={data}
        selectedIndex={current.index}
        borderRadius="round"
        onChange={index => {
          const value = data[index];
          if (!value) return;
          setChoice({data, index});
          onValueChange(code, [value.code]);
        }}
      />
    </View>
  );
});

export const stylesheet = createStyleSheet(({paddings}) => ({container: {gap: paddings.x8}}));
