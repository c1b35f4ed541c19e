import {createStyleSheet, DISABLED_OPACITY, ESurfaceLightColor, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {motion} from '../motion/motion';
import {PressArea} from '../pressing/press-area';

const Track = motion.withStyleTransition(View, ['backgroundColor'], 160);
const Thumb = motion.withStyleTransition(View, ['transform', 'backgroundColor'], 160);

export interface SwitchTrackProps {
  isChecked: boolean;
  backgroundActiveColor?: string;
  backgroundUnActiveColor?: string;
  thumbColor?: string;
}

/** A switch without press handling. */
export const SwitchTrack = ({
  isChecked,
  backgroundActiveColor = ESurfaceLightColor.surfaceAccentBlack,
  backgroundUnActiveColor = ESurfaceLightColor.surfaceAdditional,
  thumbColor,
}: SwitchTrackProps) => {
  const {styles} = useStyles(stylesheet, {isChecked});
  return (
    <Track
      style={[styles.switch, {backgroundColor: isChecked ? backgroundActiveColor : backgroundUnActiveColor}]}
    >
      <Thumb style={[styles.position, thumbColor ? {backgroundColor: thumbColor} : undefined]} />
    </Track>
  );
};

export interface SwitchProps {
  isChecked: boolean;
  isDisabled?: boolean;
  onValueChange?: (value: boolean) => void;
  prefixTestID?: string;
  accessibilityLabel?: string;
}

/** A switch that takes effect immediately. */
export const Switch = memo<SwitchProps>(
  ({isChecked, isDisabled = false, onValueChange, prefixTestID, accessibilityLabel}) => {
    const {styles} = useStyles(stylesheet, {isDisabled});
    return (
      <PressArea
        {...testProps(prefixTestID, 'Switch')}
        role="switch"
        aria-checked={isChecked}
        aria-label={accessibilityLabel}
        isDisabled={isDisabled}
        drawnHeight={24}
        onPress={() => onValueChange?.(!isChecked)}
        style={styles.container}
      >
        <SwitchTrack isChecked={isChecked} />
      </PressArea>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  container: {
    ...components.rowAI,
    width: 40,
    flexShrink: 0,
    variants: {isDisabled: {true: {opacity: DISABLED_OPACITY}}},
  },
  switch: {width: 40, height: 24, borderRadius: roundings.Rounded, justifyContent: 'center'},
  position: {
    width: 16,
    height: 16,
    left: paddings.x2,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isChecked: {
        true: {transform: [{translateX: paddings.x8}]},
        false: {transform: [{translateX: 0}]},
      },
    },
  },
}));
