import type {ComponentType} from 'react';
import type {ViewProps} from 'react-native';

export interface Fading {
  /** Contains a block of a list with pull to refresh. On iOS the block fades when its content changes. */
  PTRFadeContainer: ComponentType<ViewProps>;
  /** On phones its content fades out when it unmounts. */
  FadeOutAnimation: ComponentType<ViewProps>;
}
