import {useReducedMotion} from '@lmco/core-animation/views';
import {lateComponent} from '@lmco/core-runtime/views';
import {useEffect} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

const Player = lateComponent(async () => (await import('../animation/player')).Player);

type Styles = {
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly lottieStyle?: StyleProp<ViewStyle>;
  readonly onAnimationStart?: (() => void) | undefined;
  readonly onAnimationFinish?: (() => void) | undefined;
};

const ignore = () => {};

/** Plays the animation of an ad once. With reduced motion it counts as finished at once. */
export const AdsAnimation = ({
  animationURL,
  containerStyle,
  lottieStyle,
  onAnimationStart,
  onAnimationFinish = ignore,
}: Styles & {readonly animationURL: string}) => {
  const isStill = useReducedMotion();
  useEffect(() => {
    if (isStill) onAnimationFinish();
  }, [isStill, onAnimationFinish]);
  return isStill ? null : (
    <View aria-hidden pointerEvents="none" style={containerStyle}>
      <Player
        animationURL={animationURL}
        style={lottieStyle}
        onStart={onAnimationStart}
        onFinish={onAnimationFinish}
      />
    </View>
  );
};

/** The animation disappears as soon as `isEnabled` is false. */
export type CreativeAnimation = {readonly isEnabled: boolean; readonly url: string};

export const AdsAnimationWrapper = ({
  animation,
  ...props
}: Styles & {readonly animation?: CreativeAnimation | undefined}) =>
  animation?.isEnabled ? <AdsAnimation {...props} animationURL={animation.url} /> : null;
