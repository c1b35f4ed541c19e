import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {Fragment, memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {LineSvg} from './line-svg';
import {POINT_SIZE, PointSvg} from './point-svg';

export interface ProgressIndicatorProps {
  length: number;
  /** The number of reached dots. */
  active: number;
}

/** Dots on a line. Reached dots are green. */
export const ProgressIndicator = memo<ProgressIndicatorProps>(({length, active}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {text, surface} = theme.colors;
  return (
    <View style={styles.row}>
      {Array.from({length}, (_, index) => {
        const isReached = index < active;
        const color = isReached ? surface.surfaceBadgeGreen : text.textTertiary;
        return (
          <Fragment key={index}>
            {index > 0 && <LineSvg color={color} />}
            <View style={styles.point}>
              <PointSvg color={color} hasOutline={isReached} />
            </View>
          </Fragment>
        );
      })}
    </View>
  );
});

const stylesheet = createStyleSheet(({components}) => ({
  row: {...components.rowAI, height: 16, paddingHorizontal: 5},
  // Slightly less than the dot's radius, so that there is no gap between the dot and the line.
  point: {overflow: 'visible', zIndex: 1, marginHorizontal: POINT_SIZE / 4 - StyleSheet.hairlineWidth},
}));
