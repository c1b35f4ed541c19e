import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LineControlRadio} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ReplacementPolicy} from '../server';

type Props = {
  readonly value: ReplacementPolicy;
  readonly checked: boolean;
  readonly disabled?: boolean;
  readonly isLast?: boolean;
  readonly onPress?: (value: ReplacementPolicy) => void;
  readonly testID?: string;
};

/** One of the policies for products that are sold out. */
export const ReplacementPolicyLine = memo(
  ({value, checked, disabled = false, isLast = false, onPress, testID}: Props) => {
    const {styles, theme} = useStyles(stylesheet);
    return (
      <View style={[styles.line, !isLast && styles.parted]}>
        <LineControlRadio
          size="l"
          description={{
            text: value.description,
            style: checked ? 'semibold' : 'regular',
            color: theme.colors.text.textPrimary,
          }}
          isChecked={checked}
          isDisabled={disabled}
          onPress={() => onPress?.(value)}
          prefixTestID={combineTestID(testID, 'Item')}
        />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  line: {padding: paddings.x8},
  parted: {borderBottomWidth: 1, borderColor: colors.surface.surfaceSolidTertiary},
}));
