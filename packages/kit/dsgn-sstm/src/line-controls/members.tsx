import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {ButtonRound, type ButtonRoundProps} from '../buttons/button-round';
import {ButtonText, type ButtonTextProps} from '../buttons/button-text';
import {Checkbox, CheckboxMark, type CheckboxMarkProps, getCheckedState} from '../selection/checkbox';
import {RadioButton, RadioMark, type RadioMarkProps} from '../selection/radio-button';
import {Switch} from '../selection/switch';
import {getLineLabel, LineControlBase, type LineControlProps} from './line-control';

type RowProps = Omit<LineControlProps, 'children'>;

export interface LineControlActionProps extends RowProps {
  actionTitle: string;
  actionStyle?: ButtonTextProps['buttonTextStyle'];
  actionSize?: ButtonTextProps['size'];
  disabled?: boolean;
  onActionPress?: () => void;
}

export const LineControlAction = memo<LineControlActionProps>(
  ({actionTitle, actionStyle, actionSize, disabled, onActionPress, ...row}) => (
    <LineControlBase {...row}>
      <ButtonText
        title={actionTitle}
        buttonTextStyle={actionStyle}
        size={actionSize ?? row.size}
        disabled={disabled}
        disableAlignSelf
        enableLeftPadding={false}
        enableRightPadding={false}
        onPress={onActionPress ?? row.onPress}
        prefixTestID={combineTestID(row.prefixTestID, 'lineControlAction')}
      />
    </LineControlBase>
  ),
);

export interface LineControlButtonIconProps extends RowProps {
  actionIcon: ButtonTextProps['icon'];
  actionStyle?: ButtonTextProps['buttonTextStyle'];
  actionSize?: ButtonTextProps['size'];
  disabled?: boolean;
  onActionPress?: () => void;
}

export const LineControlButtonIcon = memo<LineControlButtonIconProps>(
  ({actionIcon, actionStyle, actionSize, disabled, onActionPress, ...row}) => (
    <LineControlBase {...row} isControlRedundant={!onActionPress}>
      <ButtonText
        title=""
        icon={actionIcon}
        buttonTextStyle={actionStyle}
        size={actionSize}
        disabled={disabled}
        disableAlignSelf={row.disableAlignSelf}
        enableLeftPadding={false}
        enableRightPadding={false}
        onPress={onActionPress ?? row.onPress}
        accessibilityLabel={getLineLabel(row)}
        prefixTestID={combineTestID(row.prefixTestID, 'lineControlButtonIcon')}
      />
    </LineControlBase>
  ),
);

export interface LineControlButtonRoundedProps extends RowProps {
  roundButtonIcon: ButtonRoundProps['icon'];
  roundButtonSize?: ButtonRoundProps['size'];
  roundButtonStyle?: ButtonRoundProps['style'];
  isDisabled?: boolean;
  isLoading?: boolean;
  shadow?: ButtonRoundProps['shadow'];
  onRoundButtonPress?: () => void;
}

/**
 * Only the button handles presses, and not while it is loading, because a running action must not start
 * again.
 */
export const LineControlButtonRounded = memo<LineControlButtonRoundedProps>(
  ({
    roundButtonIcon,
    roundButtonSize,
    roundButtonStyle,
    isDisabled,
    isLoading,
    shadow,
    onRoundButtonPress,
    onPress,
    ...row
  }) => (
    <LineControlBase {...row}>
      <ButtonRound
        icon={roundButtonIcon}
        size={roundButtonSize}
        style={roundButtonStyle}
        shadow={shadow}
        isLoading={isLoading}
        isDisabled={isDisabled}
        onPress={onRoundButtonPress ?? onPress}
        accessibilityLabel={getLineLabel(row)}
        prefixTestID={combineTestID(row.prefixTestID, 'lineControlButtonRounded')}
      />
    </LineControlBase>
  ),
);

export interface LineControlCheckboxProps extends RowProps, Omit<CheckboxMarkProps, 'size'> {
  checkboxSize?: CheckboxMarkProps['size'];
  onCheckboxPress?: () => void;
}

export const LineControlCheckbox = memo<LineControlCheckboxProps>(
  ({checkboxSize, onCheckboxPress, isChecked, isDisabled, isError, isIndeterminate, ...row}) => {
    const mark = {isChecked, isDisabled, isError, isIndeterminate, size: checkboxSize};
    const testID = combineTestID(row.prefixTestID, 'lineControlCheckbox');
    return onCheckboxPress ? (
      <LineControlBase {...row}>
        <Checkbox
          {...mark}
          onPress={onCheckboxPress}
          accessibilityLabel={getLineLabel(row)}
          prefixTestID={testID}
        />
      </LineControlBase>
    ) : (
      <LineControlBase {...row} whole={{role: 'checkbox', 'aria-checked': getCheckedState(mark), isDisabled}}>
        <View testID={testID}>
          <CheckboxMark {...mark} />
        </View>
      </LineControlBase>
    );
  },
);

export interface LineControlRadioProps extends RowProps, RadioMarkProps {
  onRadioPress?: () => void;
}

export const LineControlRadio = memo<LineControlRadioProps>(
  ({isChecked, isDisabled, onRadioPress, ...row}) => {
    const testID = combineTestID(row.prefixTestID, 'lineControlRadio');
    return onRadioPress ? (
      <LineControlBase {...row}>
        <RadioButton
          isChecked={isChecked}
          isDisabled={isDisabled}
          onPress={onRadioPress}
          accessibilityLabel={getLineLabel(row)}
          prefixTestID={testID}
        />
      </LineControlBase>
    ) : (
      <LineControlBase {...row} whole={{role: 'radio', 'aria-checked': isChecked, isDisabled}}>
        <View testID={testID}>
          <RadioMark isChecked={isChecked} isDisabled={isDisabled} />
        </View>
      </LineControlBase>
    );
  },
);

export interface LineControlToggleProps extends RowProps {
  isChecked: boolean;
  isDisabled?: boolean;
  onValueChange?: (value: boolean) => void;
}

export const LineControlToggle = memo<LineControlToggleProps>(
  ({isChecked, isDisabled, onValueChange, ...row}) => (
    <LineControlBase {...row}>
      <Switch
        isChecked={isChecked}
        isDisabled={isDisabled}
        onValueChange={onValueChange}
        accessibilityLabel={getLineLabel(row)}
        prefixTestID={combineTestID(row.prefixTestID, 'lineControlToggle')}
      />
    </LineControlBase>
  ),
);
