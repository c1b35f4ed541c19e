import {createStyleSheet, DISABLED_OPACITY, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo, type PropsWithChildren} from 'react';
import {PressArea, type PressAreaProps} from '../pressing/press-area';
import {LabelTypoMapper} from '../text/lookups';
import {PlainText} from '../text/text-by-style';
import {CheckboxMark, type CheckboxMarkProps, getCheckedState} from './checkbox';
import {RadioMark, type RadioMarkProps} from './radio-button';
import {SwitchTrack} from './switch';

export interface ControlLabel {
  text: string;
  size?: 's' | 'm';
  color?: 'default';
  style?: 'regular' | 'bold';
}

interface LabeledProps
  extends PropsWithChildren,
    Pick<PressAreaProps, 'role' | 'aria-checked' | 'isDisabled'> {
  label: ControlLabel;
  onPress: () => void;
  testID: {testID?: string};
  accessibilityLabel?: string;
}

/** A control with its label. Both are pressed and read as one element. */
const Labeled = ({
  label: {text, size = 'm', style = 'regular'},
  testID,
  accessibilityLabel,
  children,
  ...props
}: LabeledProps) => {
  const {styles} = useStyles(stylesheet, {size, isDisabled: props.isDisabled});
  return (
    <PressArea {...props} {...testID} aria-label={accessibilityLabel} drawnHeight={24} style={styles.row}>
      {children}
      <PlainText style={[LabelTypoMapper[size][style === 'bold' ? 'semibold' : 'regular'], styles.label]}>
        {text}
      </PlainText>
    </PressArea>
  );
};

interface CommonProps {
  label: ControlLabel;
  onValueChange?: (value: boolean) => void;
  prefixTestID?: string;
  accessibilityLabel?: string;
}

export interface CheckboxLabeledProps extends Omit<CheckboxMarkProps, 'size'>, CommonProps {}

export const CheckboxLabeled = memo<CheckboxLabeledProps>(
  ({label, onValueChange, prefixTestID, accessibilityLabel, ...mark}) => (
    <Labeled
      label={label}
      testID={testProps(prefixTestID, 'CheckboxLabeled')}
      accessibilityLabel={accessibilityLabel}
      role="checkbox"
      aria-checked={getCheckedState(mark)}
      isDisabled={mark.isDisabled}
      onPress={() => onValueChange?.(!mark.isChecked)}
    >
      <CheckboxMark {...mark} />
    </Labeled>
  ),
);

export interface RadioButtonLabeledProps extends RadioMarkProps, CommonProps {}

export const RadioButtonLabeled = memo<RadioButtonLabeledProps>(
  ({label, onValueChange, prefixTestID, accessibilityLabel, ...mark}) => (
    <Labeled
      label={label}
      testID={testProps(prefixTestID, 'RadioButtonLabeled')}
      accessibilityLabel={accessibilityLabel}
      role="radio"
      aria-checked={mark.isChecked}
      isDisabled={mark.isDisabled}
      onPress={() => onValueChange?.(!mark.isChecked)}
    >
      <RadioMark {...mark} />
    </Labeled>
  ),
);

export interface SwitchLabeledProps extends CommonProps {
  isChecked: boolean;
  isDisabled?: boolean;
}

export const SwitchLabeled = memo<SwitchLabeledProps>(
  ({label, onValueChange, prefixTestID, accessibilityLabel, isChecked, isDisabled}) => (
    <Labeled
      label={label}
      testID={testProps(prefixTestID, 'SwitchLabeled')}
      accessibilityLabel={accessibilityLabel}
      role="switch"
      aria-checked={isChecked}
      isDisabled={isDisabled}
      onPress={() => onValueChange?.(!isChecked)}
    >
      <SwitchTrack isChecked={isChecked} />
    </Labeled>
  ),
);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  // Aligns the control with the first line of a long label.
  row: {...components.row, alignSelf: 'flex-start', gap: paddings.x4},
  label: {
    flexShrink: 1,
    variants: {
      size: {s: {paddingVertical: paddings.x2}, m: {paddingVertical: paddings.x1}},
      isDisabled: {true: {opacity: DISABLED_OPACITY}},
    },
  },
}));
