import type {StyleProp, ViewStyle} from 'react-native';

export type PlayerProps = {
  readonly animationURL: string;
  readonly style?: StyleProp<ViewStyle>;
  /** The file is there, and moves. */
  readonly onStart?: (() => void) | undefined;
  /** Also when the file can't be had: whoever waits goes on. */
  readonly onFinish: () => void;
};
