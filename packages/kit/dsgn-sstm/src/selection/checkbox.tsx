import {selectionMarkSheet, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {useColors} from '../tokens/state-colors';

export interface CheckboxMarkProps {
  isChecked: boolean;
  isDisabled?: boolean;
  /** Whether only some of the items that the checkbox stands for are selected. */
  isIndeterminate?: boolean;
  isError?: boolean;
  size?: 's' | 'm';
}

const iconSizes = {s: 12, m: 16};

/** A checkbox without press handling. */
export const CheckboxMark = ({
  isChecked,
  isDisabled = false,
  isIndeterminate = false,
  isError = false,
  size = 'm',
}: CheckboxMarkProps) => {
  const colors = useColors({isDisabled, localValue: isChecked, isIndeterminate, isError});
  const {styles} = useStyles(selectionMarkSheet, {
    ...colors,
    size,
    componentStyle: isDisabled ? 'disabled' : 'def',
  });
  return (
    <View style={styles.container}>
      {(isChecked || isIndeterminate) && (
        <Icon
          name={isChecked ? IconNames.lineCheck16 : IconNames.lineMinus16}
          size={iconSizes[size]}
          color={styles.icon.color}
        />
      )}
    </View>
  );
};

export interface CheckboxProps extends CheckboxMarkProps {
  onPress?: () => void;
  onValueChange?: (value: boolean) => void;
  prefixTestID?: string;
  accessibilityLabel?: string;
}

export const getCheckedState = ({
  isChecked,
  isIndeterminate,
}: Pick<CheckboxMarkProps, 'isChecked' | 'isIndeterminate'>) =>
  isIndeterminate && !isChecked ? 'mixed' : isChecked;

export const Checkbox = memo<CheckboxProps>(
  ({onPress, onValueChange, prefixTestID, accessibilityLabel, ...mark}) => (
    <PressArea
      {...testProps(prefixTestID, 'Checkbox')}
      role="checkbox"
      aria-checked={getCheckedState(mark)}
      aria-label={accessibilityLabel}
      isDisabled={mark.isDisabled}
      drawnHeight={mark.size === 's' ? 16 : 24}
      onPress={() => {
        onPress?.();
        onValueChange?.(!mark.isChecked);
      }}
    >
      <CheckboxMark {...mark} />
    </PressArea>
  ),
);
