import {createStyleSheet, makeTransparentColor, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import type {PropsWithChildren} from 'react';
import {
  type AccessibilityRole,
  type AccessibilityState,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import {PressArea} from '../pressing/press-area';
import {getReaderProps} from '../pressing/reader-props';
import {RadioMark} from '../selection/radio-button';
import {SwitchTrack} from '../selection/switch';
import {Colors, ESpacings} from '../tokens/older-kit';

export interface OlderSwitchProps {
  value: boolean;
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  testID?: string;
  thumbActiveColor?: string;
  thumbInactiveColor?: string;
  accessibilityLabel?: string;
  /** False by default, because then the row around the switch announces the state. */
  accessible?: boolean;
}

const TRACK_OPACITY = 0.38;

export const OlderSwitch = ({
  value,
  onValueChange,
  disabled = false,
  testID,
  thumbActiveColor = Colors.surfaceAccent,
  thumbInactiveColor = Colors.black300,
  accessibilityLabel,
  accessible = false,
}: OlderSwitchProps) => (
  <PressArea
    {...testProps(testID, 'Switch')}
    {...getReaderProps({accessible, accessibilityLabel})}
    role="switch"
    aria-checked={value}
    isDisabled={disabled}
    drawnHeight={24}
    onPress={() => onValueChange?.(!value)}
  >
    <SwitchTrack
      isChecked={value}
      backgroundActiveColor={makeTransparentColor(thumbActiveColor, TRACK_OPACITY)}
      backgroundUnActiveColor={makeTransparentColor(thumbInactiveColor, TRACK_OPACITY)}
      thumbColor={value ? thumbActiveColor : thumbInactiveColor}
    />
  </PressArea>
);

export interface SelectableButtonProps<Value> extends PropsWithChildren {
  value: Value;
  onPress: (value: Value) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  accessible?: boolean;
  accessibilityRole?: AccessibilityRole;
  accessibilityLabel?: string;
  accessibilityState?: AccessibilityState;
  testID?: string;
}

/** A row that calls `onPress` with its value. */
export const SelectableButton = <Value,>({
  value,
  onPress,
  disabled,
  style,
  testID,
  children,
  ...readerProps
}: SelectableButtonProps<Value>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      {...testProps(testID)}
      {...getReaderProps(readerProps)}
      android_ripple={{color: Colors.black300, borderless: false}}
      isDisabled={disabled}
      onPress={() => onPress(value)}
      style={({pressed}) => [styles.row, style, pressed && styles.pressed]}
    >
      {children}
    </PressArea>
  );
};

export const RadioIndicator = ({checked}: {checked: boolean}) => <RadioMark isChecked={checked} />;

export interface UnderLineRadioProps extends PropsWithChildren {
  checked: boolean;
  underLine?: boolean;
  disabled?: boolean;
  paddingBottom?: number;
  radioTestID?: string;
}

/** A row with a radio mark at the end. The element around it handles the presses. */
export const UnderLineRadio = ({
  checked,
  underLine = true,
  disabled = false,
  paddingBottom,
  radioTestID,
  children,
}: UnderLineRadioProps) => {
  const {styles} = useStyles(stylesheet, {underLine});
  return (
    <View style={[styles.radioRow, paddingBottom ? {paddingBottom} : undefined]}>
      {children}
      {!disabled && (
        <View testID={radioTestID} style={styles.radio}>
          <RadioIndicator checked={checked} />
        </View>
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({components}) => ({
  row: components.row,
  pressed: {opacity: 0.6},
  radioRow: {
    ...components.rowAISB,
    flex: 1,
    paddingTop: ESpacings.s16,
    variants: {
      underLine: {
        // The line reduces the padding by one point, so that all rows have the same height.
        true: {
          paddingBottom: ESpacings.s16 - 1,
          borderBottomWidth: 1,
          borderBottomColor: Colors.black400,
        },
        false: {paddingBottom: ESpacings.s16},
      },
    },
  },
  radio: {marginHorizontal: ESpacings.s16},
}));
