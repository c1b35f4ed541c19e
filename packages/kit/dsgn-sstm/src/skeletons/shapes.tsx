import {useTheme} from '@lmco/core-theme';
import {memo} from 'react';
import {type DimensionValue, View, type ViewStyle} from 'react-native';

type Margins = Omit<ViewStyle, 'width' | 'height' | 'maxWidth' | 'borderRadius' | 'backgroundColor'>;

interface ShapeProps extends Margins {
  backgroundColor?: string;
}

export interface RectangleProps extends ShapeProps {
  width?: DimensionValue;
  height?: DimensionValue;
  radius?: number;
  /** Overrides `radius`, unless it is 0. */
  borderRadius?: number;
}

export interface SquareProps extends ShapeProps {
  width: number;
  radius?: number;
}

export interface CircleProps extends ShapeProps {
  radius: number;
}

const useColor = (color: string | undefined) => {
  const {surfaceColors} = useTheme();
  return color ?? surfaceColors.surfaceSolidSecondary;
};

/** A placeholder for a line of text, a picture or a control. */
export const Rectangle = memo<RectangleProps>(
  ({width, height, radius, borderRadius, backgroundColor, ...margins}) => (
    <View
      style={{
        ...margins,
        width,
        height,
        maxWidth: '100%',
        borderRadius: borderRadius || radius,
        backgroundColor: useColor(backgroundColor),
      }}
    />
  ),
);

export const Square = memo<SquareProps>(({width, radius, backgroundColor, ...margins}) => (
  <View
    style={{
      ...margins,
      width,
      height: width,
      borderRadius: radius,
      backgroundColor: useColor(backgroundColor),
    }}
  />
));

export const Circle = memo<CircleProps>(({radius, backgroundColor, ...margins}) => (
  <View
    style={{
      ...margins,
      width: 2 * radius,
      height: 2 * radius,
      borderRadius: radius,
      backgroundColor: useColor(backgroundColor),
    }}
  />
));
