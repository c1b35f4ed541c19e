import {createStyleSheet, type Theme, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Illustration} from '../images/illustration';
import type {PictureSource} from '../images/picture.types';

export interface LineImageProps {
  image: PictureSource;
  width?: number;
  height?: number;
  maxWidth?: number;
  maxHeight?: number;
  backgroundColor?: 'surfaceSolidSecondary' | 'surfacePrimary';
  borderWidth?: '1px' | '2px';
  borderColor?: 'surfaceSolidTertiary' | 'surfaceAdditional';
  /** Must be one of the theme's radii. Any other number gives 12. */
  borderRadius?: number;
}

const DEFAULT_SIZE = 32;

/** The framed picture at the start of a row. */
export const LineImage = memo<LineImageProps>(
  ({
    image,
    width = DEFAULT_SIZE,
    height = DEFAULT_SIZE,
    maxWidth,
    maxHeight,
    backgroundColor,
    borderWidth,
    borderColor,
    borderRadius,
  }) => {
    const {styles} = useStyles(stylesheet, {
      backgroundColor,
      borderWidth,
      borderColor,
      borderRadius: String(borderRadius),
    });
    return (
      <View style={styles.frame}>
        <Illustration
          source={image}
          width={width}
          height={height}
          maxWidth={maxWidth}
          maxHeight={maxHeight}
        />
      </View>
    );
  },
);

/** One style variant for each of the theme's radii, with the number as its key. */
const radiusOptions = ({roundings}: Theme): Record<string, {borderRadius: number}> => ({
  ...Object.fromEntries(
    Object.values(roundings)
      .filter(radius => radius !== 0)
      .map(borderRadius => [borderRadius, {borderRadius}]),
  ),
  default: {borderRadius: roundings.x6},
});

const stylesheet = createStyleSheet(theme => {
  const {surfaceSolidSecondary, surfacePrimary, surfaceSolidTertiary, surfaceAdditional} =
    theme.colors.surface;
  return {
    frame: {
      padding: theme.paddings.x3,
      variants: {
        borderWidth: {'1px': {borderWidth: 1}, '2px': {borderWidth: 2}},
        borderColor: {
          surfaceSolidTertiary: {borderColor: surfaceSolidTertiary},
          surfaceAdditional: {borderColor: surfaceAdditional},
        },
        // This sets the border's second colour, but callers use this name for it.
        backgroundColor: {
          surfaceSolidSecondary: {borderColor: surfaceSolidSecondary},
          surfacePrimary: {borderColor: surfacePrimary},
        },
        borderRadius: radiusOptions(theme),
      },
    },
  };
});
