import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Path, Svg} from '../svg/svg';

export const SVG_LINE_HEIGHT = 2;
export const SVG_LINE_WIDTH = 100;

export interface LineSvgProps {
  color: string;
  isDashed?: boolean;
  /** Fills its row by default. */
  width?: number;
}

/** A line that adds no height to its row. */
export const LineSvg = memo<LineSvgProps>(({color, isDashed = false, width}) => {
  const {styles} = useStyles(stylesheet, {isFixed: width !== undefined});
  return (
    <View style={[styles.box, {width}]}>
      <Svg
        width="100%"
        height={SVG_LINE_HEIGHT}
        viewBox={`0 0 ${SVG_LINE_WIDTH} 1`}
        preserveAspectRatio="none"
        aria-hidden
      >
        <Path
          d={`M0 .5H${SVG_LINE_WIDTH}`}
          stroke={color}
          strokeWidth={SVG_LINE_HEIGHT}
          strokeDasharray={isDashed ? '3 2' : undefined}
          vectorEffect="non-scaling-stroke"
        />
      </Svg>
    </View>
  );
});

const stylesheet = createStyleSheet({
  box: {
    height: SVG_LINE_HEIGHT,
    marginVertical: -SVG_LINE_HEIGHT / 2,
    overflow: 'visible',
    variants: {isFixed: {false: {flexGrow: 1, flexShrink: 1, flexBasis: 0}}},
  },
});
