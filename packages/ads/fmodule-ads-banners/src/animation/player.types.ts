import type {StyleProp, ViewStyle} from 'react-native';

export type PlayerProps = {
  readonly animationURL: string;
  readonly style?: StyleProp<ViewStyle>;
  /** Called when the animation has loaded and starts. */
  readonly onStart?: (() => void) | undefined;
  /** Also called if the file fails to load, so that the caller can continue. */
  readonly onFinish: () => void;
};
