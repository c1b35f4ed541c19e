import type {ComponentType, ReactNode} from 'react';
import type {
  ImageBackgroundProps,
  ImageProps,
  ImageResizeMode,
  ImageSourcePropType,
  ImageStyle,
  StyleProp,
  ViewProps,
} from 'react-native';

export type FastImageProps = Omit<ViewProps, 'style'> & {
  readonly source?: ImageSourcePropType;
  /** Shown until the picture is there. */
  readonly defaultSource?: ImageSourcePropType;
  /** "cover" when missing. */
  readonly resizeMode?: Exclude<ImageResizeMode, 'repeat' | 'none'>;
  readonly style?: StyleProp<ImageStyle>;
  readonly children?: ReactNode;
  readonly onLoadStart?: () => void;
  readonly onLoad?: (event: {
    readonly nativeEvent: {readonly width: number; readonly height: number};
  }) => void;
  readonly onError?: (event: unknown) => void;
  readonly onLoadEnd?: () => void;
};

/** The platform's own image views; their load event carries the size of the picture on every platform. */
export type PlatformImages = {
  readonly PlainImage: ComponentType<ImageProps>;
  readonly BackgroundImage: ComponentType<ImageBackgroundProps>;
  /** Keeps pictures on the device; its children are drawn over it. */
  readonly FastImage: ComponentType<FastImageProps>;
};
