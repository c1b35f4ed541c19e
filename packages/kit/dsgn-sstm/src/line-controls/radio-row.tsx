import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID, genericMemo} from '@lmco/utils-views';
import {View} from 'react-native';
import {Typography} from '../text/typography';
import {LineControlRadio} from './members';

export interface RadioRowProps<Value> {
  value: Value;
  description: string;
  checked: boolean;
  isLast?: boolean;
  testID?: string;
  onPress?: (value: Value) => void;
  disabled?: boolean;
  /** Explains why the option can't be selected. */
  disabledText?: string;
}

/** One option of a list with lines between the rows. */
export const RadioRow = genericMemo(
  <Value,>({
    value,
    description,
    checked,
    isLast = false,
    testID,
    onPress,
    disabled = false,
    disabledText,
  }: RadioRowProps<Value>) => {
    const {styles} = useStyles(stylesheet, {isLast});
    return (
      <>
        <View testID={combineTestID(testID, 'Item')} style={styles.row}>
          <LineControlRadio
            size="m"
            isChecked={checked}
            isDisabled={disabled}
            title={{text: description, style: checked ? 'semibold' : 'regular'}}
            onPress={() => onPress?.(value)}
          />
          {disabled && <View style={styles.overlay} />}
        </View>
        {disabled && disabledText ? (
          <Typography.BodyM style={styles.disabledText}>{disabledText}</Typography.BodyM>
        ) : null}
      </>
    );
  },
);

const stylesheet = createStyleSheet(({paddings, colors: {surface, text}}) => ({
  row: {
    paddingRight: paddings.x8,
    paddingVertical: paddings.x4,
    variants: {
      isLast: {false: {borderBottomWidth: 1, borderBottomColor: surface.surfaceSolidTertiary}},
    },
  },
  overlay: {position: 'absolute', inset: 0, backgroundColor: surface.surfacePrimary, opacity: 0.6},
  disabledText: {color: text.textSecondary},
}));
