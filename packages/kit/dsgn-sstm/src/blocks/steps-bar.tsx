import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';

export interface StepsBarProps {
  count: number;
  /** The number of completed steps. 1.5 fills half of the second one. */
  done: number;
  height?: number;
  /** Dark by default. */
  color?: string | undefined;
  /** Describes what the progress is about. */
  accessibilityLabel?: string;
}

/** A progress bar with one segment per step. */
export const StepsBar = memo<StepsBarProps>(({count, done, height = 4, color, accessibilityLabel}) => {
  const {styles} = useStyles(stylesheet);
  const shape = {height, borderRadius: height / 2};
  return (
    <View
      style={styles.row}
      accessible
      role="progressbar"
      aria-label={accessibilityLabel}
      aria-valuemin={0}
      aria-valuemax={100}
      // In percent, because phones drop the fraction of "0.35".
      aria-valuenow={Math.round((done / count) * 100)}
    >
      {Array.from({length: count}, (_, step) => (
        <View key={step} style={[styles.track, shape]}>
          <View
            style={[
              styles.fill,
              shape,
              {width: `${Math.min(Math.max(done - step, 0), 1) * 100}%`},
              color !== undefined && {backgroundColor: color},
            ]}
          />
        </View>
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors: {surface}}) => ({
  row: {...components.row, gap: paddings.x2},
  track: {...components.hidden, flex: 1, backgroundColor: surface.surfaceSolidTertiary},
  fill: {backgroundColor: surface.surfaceAccentBlack},
}));
