import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {Fragment, memo} from 'react';
import {View} from 'react-native';

export interface DottedProgressBarProps {
  maxCount: number;
  currentCount: number;
  activeColor: string;
}

/**
 * Dots connected by lines. Completed steps are filled, the current one is a ring, and later ones are grey.
 */
export const DottedProgressBar = memo<DottedProgressBarProps>(({maxCount, currentCount, activeColor}) => {
  const {styles} = useStyles(stylesheet);
  const border = {borderColor: activeColor};
  const fill = {backgroundColor: activeColor};
  return (
    <View style={styles.row}>
      <View style={[styles.dot, border, fill]} />
      {Array.from({length: maxCount - 1}, (_, index) => {
        const step = index + 1;
        return (
          <Fragment key={step}>
            <View style={[styles.line, step <= currentCount && fill]} />
            <View style={[styles.dot, step <= currentCount && border, step < currentCount && fill]} />
          </Fragment>
        );
      })}
    </View>
  );
});

export interface StepProgressBarProps {
  maxSteps: number;
  /** All steps by default. */
  currentStep?: number;
  colorType: 'low' | 'medium' | 'high';
}

/** Progress dots in the colour of a level. */
export const StepProgressBar = memo<StepProgressBarProps>(({maxSteps, currentStep = maxSteps, colorType}) => {
  const {surfaceAccent, surfaceBadgeOrange, surfaceNegative} = useStyles(stylesheet).theme.colors.surface;
  const colors = {low: surfaceAccent, medium: surfaceBadgeOrange, high: surfaceNegative};
  return <DottedProgressBar maxCount={maxSteps} currentCount={currentStep} activeColor={colors[colorType]} />;
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  row: {...components.rowAI, flex: 1},
  dot: {
    width: paddings.x4,
    height: paddings.x4,
    borderRadius: roundings.x2,
    borderWidth: roundings.x1,
    borderColor: colors.surface.surfaceAdditional,
  },
  line: {
    flex: 1,
    height: paddings.x1,
    borderRadius: roundings.x1,
    marginHorizontal: paddings.x1,
    backgroundColor: colors.surface.surfaceAdditional,
  },
}));
