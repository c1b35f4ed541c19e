import type {ComponentType, ReactNode} from 'react';
import type {ImageResizeMode, ImageSourcePropType, ImageStyle, StyleProp, ViewProps} from 'react-native';

export type FastImageProps = Omit<ViewProps, 'style'> & {
  readonly source?: ImageSourcePropType;
  /** Shown until the picture has loaded. */
  readonly defaultSource?: ImageSourcePropType;
  /** "cover" by default. */
  readonly resizeMode?: Exclude<ImageResizeMode, 'repeat' | 'none'>;
  /** With "cover", how much of the cropped part is cropped at the top, in percent. 50 by default. */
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

/** Caches pictures on the device. Children are drawn over the picture. */
export type FastImageView = ComponentType<FastImageProps>;
