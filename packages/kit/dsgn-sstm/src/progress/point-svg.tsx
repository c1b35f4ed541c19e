import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {Circle, Svg} from '../svg/svg';

/** The side of a point with its halo. */
export const POINT_SIZE = 16;

export interface PointSvgProps {
  color: string;
  /** Adds a pale halo. */
  hasOutline?: boolean;
}

/** A point whose middle lies on the corner of the view that holds it. */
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
