import {createStyleSheet, makeTransparentColor, useStyles} from '@lmco/core-theme';
import {memo, type ReactNode} from 'react';
import {type DimensionValue, type ImageStyle, type StyleProp, View, type ViewStyle} from 'react-native';
import {ImageWithFallback} from '../images/image-with-fallback';
import type {PictureSource} from '../images/picture.types';
import {NO_PRODUCT_PHOTO_IMG} from '../images/placeholders';
import {hasNoUrl, validateSource} from '../images/source';

export interface PhotoProps {
  /** Pass the same object on each render. */
  source?: PictureSource;
  width?: DimensionValue;
  height?: DimensionValue;
  radius?: number;
  /** For products that are sold out. */
  isFaded?: boolean;
  /**
   * How much of the cropped part is cropped at the top in a wide tile, in percent. Lower values keep the
   * picture's upper corners visible.
   */
  cutAbove?: number;
  /** "cover" by default. */
  resizeMode?: 'cover' | 'contain' | undefined;
  style?: StyleProp<ViewStyle>;
  onError?: () => void;
  testID?: string;
  /** Shown over the picture, for example badges or a heart. */
  children?: ReactNode;
}

/**
 * A product's picture, which has its own light background. The tile is grey while the picture loads or if
 * there is none.
 */
export const Photo = memo<PhotoProps>(
  ({
    source,
    width = '100%',
    height = width,
    radius = 12,
    isFaded = false,
    cutAbove,
    resizeMode = 'cover',
    style,
    onError,
    testID,
    children,
  }) => {
    const {styles} = useStyles(stylesheet);
    const isMissing = hasNoUrl(validateSource(source));
    return (
      <ImageWithFallback
        source={isMissing ? NO_PRODUCT_PHOTO_IMG : source}
        errorSource={NO_PRODUCT_PHOTO_IMG}
        resizeMode={resizeMode}
        cutAbove={cutAbove}
        style={[styles.tile, {width, height, borderRadius: radius}, style as ImageStyle]}
        onError={onError}
        testID={testID}
      >
        {isFaded ? (
          <>
            <View style={styles.veil} />
            {children}
          </>
        ) : (
          children
        )}
      </ImageWithFallback>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors: {surface}}) => ({
  tile: {...components.hidden, backgroundColor: surface.surfaceSolidSecondary},
  veil: {
    position: 'absolute',
    inset: 0,
    backgroundColor: makeTransparentColor(surface.surfaceSolidSecondary, 0.6),
  },
}));
