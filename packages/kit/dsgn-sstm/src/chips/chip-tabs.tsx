import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {ScrollView, View} from 'react-native';
import {Chip} from './chip';

export interface ChipTabsProps {
  items: readonly {text?: string}[];
  selectedIndex: number;
  onChange?: (index: number) => void;
  prefixTestID?: string;
}

/** A row of chips of which one is chosen; more of them than fit scroll. */
export const ChipTabs = memo<ChipTabsProps>(({items, selectedIndex, onChange, prefixTestID}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.content}
        role="tablist"
      >
        {items.map(({text = ''}, index) => (
          <View key={index} style={styles.item} role="presentation">
            <Chip
              size="m"
              type="secondaryFill"
              label={{text, style: 'semibold'}}
              isActive={index === selectedIndex}
              accessibilityRole="tab"
              onPress={() => onChange?.(index)}
              prefixTestID={prefixTestID && `${prefixTestID}.${index}`}
            />
          </View>
        ))}
      </ScrollView>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {flex: 1, flexDirection: 'row', justifyContent: 'space-between'},
  content: {minWidth: '100%', paddingHorizontal: paddings.x8, paddingVertical: paddings.x1},
  item: {marginRight: paddings.x2},
}));
