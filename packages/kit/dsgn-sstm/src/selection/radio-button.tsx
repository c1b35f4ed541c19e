import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {motion} from '../motion/motion';
import {PressArea} from '../pressing/press-area';
import {getContainerColor} from '../tokens/state-colors';

const Disc = motion.withStyleTransition(View, ['transform', 'backgroundColor'], 160);

export interface RadioMarkProps {
  isChecked: boolean;
  isDisabled?: boolean;
}

/** A radio button without press handling. The dark circle grows from the centre when it is selected. */
export const RadioMark = ({isChecked, isDisabled = false}: RadioMarkProps) => {
  const {styles, theme} = useStyles(stylesheet, {isChecked, isDotHidden: isDisabled && !isChecked});
  const surfaceColors = theme.colors.surface;
  const colorOf = (localValue: boolean) => ({
    backgroundColor: getContainerColor({isDisabled, localValue, surfaceColors}),
  });
  return (
    <View style={[styles.circle, colorOf(false)]}>
      <Disc style={[styles.disc, colorOf(isChecked)]} />
      <View style={styles.dot} />
    </View>
  );
};

export interface RadioButtonProps extends RadioMarkProps {
  onPress?: () => void;
  prefixTestID?: string;
  accessibilityLabel?: string;
}

export const RadioButton = memo<RadioButtonProps>(
  ({isChecked, isDisabled, onPress, prefixTestID, accessibilityLabel}) => (
    <PressArea
      {...testProps(prefixTestID, 'RadioButton')}
      role="radio"
      aria-checked={isChecked}
      aria-label={accessibilityLabel}
      isDisabled={isDisabled}
      drawnHeight={24}
      onPress={() => onPress?.()}
    >
      <RadioMark isChecked={isChecked} isDisabled={isDisabled} />
    </PressArea>
  ),
);

const stylesheet = createStyleSheet(({roundings, colors}) => ({
  circle: {
    width: 24,
    height: 24,
    flexShrink: 0,
    borderRadius: roundings.Rounded,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: {
    position: 'absolute',
    width: 24,
    height: 24,
    borderRadius: roundings.Rounded,
    variants: {isChecked: {true: {transform: [{scale: 1}]}, false: {transform: [{scale: 0}]}}},
  },
  dot: {
    width: 8,
    height: 8,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfacePrimary,
    // Otherwise a disabled radio button would look the same whether it is selected or not.
    variants: {isDotHidden: {true: {opacity: 0}}},
  },
}));
