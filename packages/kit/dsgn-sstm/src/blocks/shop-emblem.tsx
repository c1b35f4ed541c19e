import {createStyleSheet, DISABLED_OPACITY, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {ImageWithFallback} from '../images/image-with-fallback';
import {usePicture} from '../images/use-picture';

export interface ShopEmblemProps {
  uri?: string | null;
  /** The retailer's own colour, also shown if the picture is missing. */
  color?: string | null;
  size?: number;
  /** Adds a border, for use on a photo or a map. */
  hasBorder?: boolean;
  /** For a closed store or a cancelled order. */
  isFaded?: boolean;
  /** For screen readers, if the store's name isn't shown next to the emblem. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

const getRadius = (size: number) => {
  if (size >= 56) return 16;
  if (size >= 40) return 12;
  return size >= 28 ? 10 : 8;
};

const BORDER_WIDTH = 2;

/** The retailer's logo on its own colour. */
export const ShopEmblem = memo<ShopEmblemProps>(
  ({uri, color, size = 48, hasBorder = false, isFaded = false, accessibilityLabel, style}) => {
    const isWhite = /^#f{3}(f{3})?$/i.test(color ?? '');
    const {styles} = useStyles(stylesheet, {hasBorder, isFaded, isWhite});
    const source = usePicture(uri);
    const borderRadius = getRadius(size);
    const borderWidth = hasBorder ? BORDER_WIDTH : isWhite ? 1 : 0;
    const reader = accessibilityLabel
      ? ({role: 'img', accessible: true, 'aria-label': accessibilityLabel} as const)
      : undefined;
    return (
      <View
        {...reader}
        style={[
          styles.emblem,
          {width: size, height: size, borderRadius, borderWidth},
          color ? {backgroundColor: color} : undefined,
          style,
        ]}
      >
        {source !== undefined && (
          <ImageWithFallback
            source={source}
            resizeMode="cover"
            // iPhones don't clip the picture at the inner edge of the border.
            style={[styles.mark, {borderRadius: borderRadius - borderWidth}]}
          />
        )}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors: {surface}}) => ({
  emblem: {
    ...components.hidden,
    backgroundColor: surface.surfaceSolidTertiary,
    variants: {
      isWhite: {true: {borderColor: surface.surfaceSolidTertiary}},
      hasBorder: {true: {borderColor: surface.surfacePrimary}},
      isFaded: {true: {opacity: DISABLED_OPACITY}},
    },
  },
  mark: {width: '100%', height: '100%'},
}));
