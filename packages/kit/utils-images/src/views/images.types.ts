import type {ComponentType, ReactNode} from 'react';
import type {ImageResizeMode, ImageSourcePropType, ImageStyle, StyleProp, ViewProps} from 'react-native';

export type FastImageProps = Omit<ViewProps, 'style'> & {
  readonly source?: ImageSourcePropType;
  /** Shown until the picture is there. */
  readonly defaultSource?: ImageSourcePropType;
  /** "cover" when missing. */
  readonly resizeMode?: Exclude<ImageResizeMode, 'repeat' | 'none'>;
  /** How much of what "cover" cuts off is cut above, in percent. Half of it when missing. */
  readonly cutAbove?: number;
  readonly style?: StyleProp<ImageStyle>;
  readonly children?: ReactNode;
  readonly onLoadStart?: () => void;
  readonly onLoad?: (event: {
    readonly nativeEvent: {readonly width: number; readonly height: number};
  }) => void;
  readonly onError?: (event: unknown) => void;
  readonly onLoadEnd?: () => void;
};

/** Keeps pictures on the device; its children are drawn over it. */
export type FastImageView = ComponentType<FastImageProps>;
