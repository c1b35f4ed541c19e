import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import {PageBlock} from '../blocks/page-block';
import {Chip} from '../chips/chip';
import {Typography} from '../text/typography';
import {toggleValue} from './list-blocks';
import type {ExtendedFilterBlockProps} from './tabs-block';

export interface FilterIslandProps {
  title: string;
  /** Shows a dot to indicate that one of the filter's values is selected. */
  isActive?: boolean;
  testID?: string;
  children: ReactNode;
}

/** A white card for one filter with any kind of control. */
export const ExtendedFilterBlockCustom = ({title, isActive = false, testID, children}: FilterIslandProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock testID={testID}>
      <View style={styles.title}>
        <Typography.H4Bold accessibilityRole="header" style={styles.name}>
          {title}
        </Typography.H4Bold>
        {isActive ? <View style={styles.dot} /> : null}
      </View>
      {children}
    </PageBlock>
  );
};

/** A filter with short values, several of which can be selected. */
export const ExtendedFilterBlockChips = memo<ExtendedFilterBlockProps>(({code, data, onValueChange}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.chips}>
      {data.map(value => (
        <Chip
          key={value.code}
          size="l"
          type="secondaryFill"
          label={{text: value.text, style: 'semibold'}}
          isActive={value.isChecked}
          onPress={() => onValueChange(code, toggleValue(data, value.code))}
        />
      ))}
    </View>
  );
});

const DOT_SIZE = 6;

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  title: {...components.row, gap: paddings.x2, marginBottom: paddings.x6},
  name: {flexShrink: 1},
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    marginTop: paddings.x2,
    borderRadius: DOT_SIZE / 2,
    backgroundColor: colors.surface.surfaceBadgeOrange,
  },
  chips: {...components.row, flexWrap: 'wrap', gap: paddings.x4},
}));
