import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, useEffect, useRef} from 'react';
import {ScrollView, View} from 'react-native';
import {Chip} from './chip';

export interface ChipTabsProps {
  items: readonly {text?: string}[];
  selectedIndex: number;
  onChange?: (index: number) => void;
  accessibilityLabel?: string;
  prefixTestID?: string;
}

/** A row of chips of which one is selected. It scrolls if they don't fit. */
export const ChipTabs = memo<ChipTabsProps>(props => {
  const {items, selectedIndex, onChange, accessibilityLabel, prefixTestID} = props;
  const {styles, theme} = useStyles(stylesheet);
  const row = useRef<ScrollView>(null);
  const tabOffsets = useRef<Record<number, number>>({});
  const edge = theme.paddings.x8;
  const show = useRef((index: number, animated: boolean) => {
    const place = tabOffsets.current[index];
    if (place !== undefined) row.current?.scrollTo({x: Math.max(0, place - edge), animated});
  }).current;
  // The selection can also change elsewhere, for example when the customer swipes between pages.
  useEffect(() => show(selectedIndex, true), [selectedIndex, show]);
  return (
    <View style={styles.row}>
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.content}
        role="tablist"
        aria-label={accessibilityLabel}
      >
        {items.map(({text = ''}, index) => (
          <View
            key={index}
            style={styles.item}
            role="presentation"
            onLayout={({nativeEvent}) => {
              const isFirst = tabOffsets.current[index] === undefined;
              tabOffsets.current[index] = nativeEvent.layout.x;
              if (isFirst && index === selectedIndex) show(index, false);
            }}
          >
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
