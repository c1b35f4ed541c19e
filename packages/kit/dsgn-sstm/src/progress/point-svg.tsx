import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {Circle, Svg} from '../svg/svg';

/** The size of a dot including its halo, in points. */
export const POINT_SIZE = 16;

export interface PointSvgProps {
  color: string;
  /** Adds a light halo. */
  hasOutline?: boolean;
}

/** A dot whose centre is at the corner of the view that contains it. */
export const PointSvg = memo<PointSvgProps>(({color, hasOutline = false}) => (
  <View style={styles.box}>
    <Svg width={POINT_SIZE} height={POINT_SIZE} aria-hidden>
      <Circle
        cx={POINT_SIZE / 2}
        cy={POINT_SIZE / 2}
        r={POINT_SIZE / 4}
        fill={color}
        stroke={color}
        strokeOpacity={0.2}
        strokeWidth={hasOutline ? POINT_SIZE / 2 : 0}
      />
    </Svg>
  </View>
));

const styles = StyleSheet.create({
  box: {position: 'absolute', inset: -POINT_SIZE / 2, width: POINT_SIZE, height: POINT_SIZE},
});
