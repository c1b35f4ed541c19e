import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LineControl, Switch} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import type {InitError} from '../model';

export type DebugOptionProps = {
  readonly optionName: string;
  readonly onPress: () => void;
  readonly isHighlight?: boolean;
  /** Shown at the end of the row. */
  readonly children?: ReactNode;
};

export const DebugOption = ({optionName, onPress, isHighlight = false, children}: DebugOptionProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {textNegative, textPrimary} = theme.colors.text;
  return (
    <View style={styles.option}>
      <LineControl
        size="s"
        title={{text: optionName, color: isHighlight ? textNegative : textPrimary}}
        onPress={onPress}
      >
        {children}
      </LineControl>
    </View>
  );
};

type DebugSwitchProps = {
  readonly optionName: string;
  readonly isOn: boolean;
  readonly onChange: (isOn: boolean) => void;
};

/** A press on the row does the same as a press on the switch. */
export const DebugSwitch = ({optionName, isOn, onChange}: DebugSwitchProps) => {
  const change = () => onChange(!isOn);
  return (
    <DebugOption optionName={optionName} onPress={change}>
      <Switch isChecked={isOn} onValueChange={change} accessibilityLabel={optionName} />
    </DebugOption>
  );
};

export type EmulateErrorOptionProps = {
  readonly type: InitError['type'];
  readonly name: string;
  readonly errorMessage: string;
  readonly onPress: (type: InitError['type'], errorMessage: string) => void;
};

export const EmulateErrorOption = ({type, name, errorMessage, onPress}: EmulateErrorOptionProps) => (
  <DebugOption optionName={name} onPress={() => onPress(type, errorMessage)} />
);

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  option: {
    minHeight: 48,
    justifyContent: 'center',
    paddingVertical: paddings.x3,
    borderBottomWidth: 1,
    borderBottomColor: colors.surface.surfaceSolidSecondary,
  },
}));
