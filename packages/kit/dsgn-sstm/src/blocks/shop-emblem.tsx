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

/** The retailer's logo on its own colour. */
export const ShopEmblem = memo<ShopEmblemProps>(
  ({uri, color, size = 48, hasBorder = false, isFaded = false, accessibilityLabel, style}) => {
    const {styles} = useStyles(stylesheet, {
      hasBorder,
      isFaded,
      isWhite: /^#f{3}(f{3})?$/i.test(color ?? ''),
    });
    const source = usePicture(uri);
    const rounding = {borderRadius: getRadius(size)};
    const reader = accessibilityLabel
      ? ({role: 'img', accessible: true, 'aria-label': accessibilityLabel} as const)
      : undefined;
    return (
      <View
        {...reader}
        style={[
          styles.emblem,
          {width: size, height: size, ...rounding},
          color ? {backgroundColor: color} : undefined,
          style,
        ]}
      >
        {source !== undefined && <ImageWithFallback source={source} resizeMode="cover" style={styles.mark} />}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors: {surface}}) => ({
  emblem: {
    ...components.hidden,
    backgroundColor: surface.surfaceSolidTertiary,
    variants: {
      isWhite: {true: {borderWidth: 1, borderColor: surface.surfaceSolidTertiary}},
      hasBorder: {true: {borderWidth: 2, borderColor: surface.surfacePrimary}},
      isFaded: {true: {opacity: DISABLED_OPACITY}},
    },
  },
  mark: {width: '100%', height: '100%'},
}));
