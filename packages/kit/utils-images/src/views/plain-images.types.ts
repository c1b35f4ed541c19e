import type {ComponentType} from 'react';
import type {ImageBackgroundProps, ImageProps} from 'react-native';

/** The platform's own image components. Their load event has the picture's size on every platform. */
export type PlainImages = {
  readonly PlainImage: ComponentType<ImageProps>;
  readonly BackgroundImage: ComponentType<ImageBackgroundProps>;
};
