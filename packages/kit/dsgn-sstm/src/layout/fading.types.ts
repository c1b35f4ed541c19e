import type {ComponentType} from 'react';
import type {ViewProps} from 'react-native';

export interface Fading {
  /** Holds a block of a list that can be pulled to refresh: on iOS the block fades in and out with the change. */
  PTRFadeContainer: ComponentType<ViewProps>;
  /** On phones its content fades out when it is taken away. */
  FadeOutAnimation: ComponentType<ViewProps>;
}
