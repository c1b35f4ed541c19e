import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {useCallback, useEffect, useRef, useState} from 'react';
import {ScrollView, View} from 'react-native';
import type {ChipsRetailer} from '../ids';
import type {CategoryChip} from '../state';
import {t} from '../texts';
import {Item} from './item';

type Props = {
  readonly type: ChipsRetailer;
  readonly chips: readonly CategoryChip[];
  readonly activeChipIndex: number;
  readonly isSortButtonVisible: boolean;
  readonly onChipsPress: (pressed: {readonly index: number}) => void;
  readonly onSortPress: () => void;
  readonly testID?: string | undefined;
};

const GAP = 6;

/** Horizontal list of categories. It scrolls so that the selected one is always visible. */
export const ChipsBar = (props: Props) => {
  const {chips, activeChipIndex, isSortButtonVisible, onChipsPress, onSortPress, testID} = props;
  const {styles} = useStyles(stylesheet);
  const list = useRef<ScrollView>(null);
  const [width, setWidth] = useState(0);
  const [widths, setWidths] = useState<readonly number[]>([]);
  const measuredWidths = useRef<number[]>([]);
  const storeWidths = useCallback((newWidths: readonly number[]) => setWidths(newWidths), []);
  useEffect(() => {
    if (widths.length <= activeChipIndex) return;
    const before = widths.slice(0, activeChipIndex).reduce((sum, one) => sum + one + GAP, 0);
    const middle = before - (width - widths[activeChipIndex]!) / 2;
    list.current?.scrollTo({x: Math.max(middle, 0), animated: true});
  }, [widths, activeChipIndex, width]);
  return (
    <View style={styles.bar} onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)} testID={testID}>
      <ScrollView
        ref={list}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.content}
        role="tablist"
      >
        {isSortButtonVisible ? (
          <ButtonRound
            icon={IconNames.catalogSorting16}
            size="m"
            style="secondary"
            accessibilityLabel={t('accessibility.sortButtonLabel')}
            onPress={onSortPress}
          />
        ) : null}
        {chips.map(({name, accessibilityLabel, category}, index) => (
          <Item
            key={category ?? ''}
            name={name}
            accessibilityLabel={accessibilityLabel}
            index={index}
            isActive={index === activeChipIndex}
            count={chips.length}
            width={width}
            tabBarItemWidth={measuredWidths.current}
            setArrayItemsWidth={storeWidths}
            onPressItem={onChipsPress}
            testID={testID}
          />
        ))}
      </ScrollView>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  bar: {height: 40, marginTop: paddings.x4, marginBottom: paddings.x6},
  content: {gap: GAP, paddingHorizontal: paddings.x8},
}));
