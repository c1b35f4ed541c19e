import {createStyleSheet, EPaddings, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View, type ViewProps} from 'react-native';

export interface CarouselContainerProps extends ViewProps {
  width?: number;
  /** The minimum height. A caption of two lines needs more. */
  height?: number;
  gap?: number;
  /** For the first item of a carousel. */
  isNoMarginLeft?: boolean;
}

/** The column of one item in a carousel of icons. Sizes of 0 are replaced by the defaults. */
export const CarouselContainer = memo<CarouselContainerProps>(
  ({width, height, gap, isNoMarginLeft = false, style, ...props}) => {
    const {styles} = useStyles(stylesheet, {isNoMarginLeft});
    const size = {width: width || 84, minHeight: height || 76, gap: gap || EPaddings.x2};
    return <View {...props} style={[styles.column, size, style]} />;
  },
);

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  column: {
    ...components.aic,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {isNoMarginLeft: {false: {marginLeft: paddings.x4}}},
  },
}));
