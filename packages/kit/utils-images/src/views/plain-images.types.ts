import type {ComponentType} from 'react';
import type {ImageBackgroundProps, ImageProps} from 'react-native';

/** The platform's own image views; their load event carries the size of the picture on every platform. */
export type PlainImages = {
  readonly PlainImage: ComponentType<ImageProps>;
  readonly BackgroundImage: ComponentType<ImageBackgroundProps>;
};
