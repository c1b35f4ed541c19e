import {useReducedMotion} from '@lmco/core-animation/views';
import {lateComponent} from '@lmco/core-runtime/views';
import {useEffect} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

const Player = lateComponent(async () => (await import('../animation/player')).Player);

type AnimationProps = {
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
}: AnimationProps & {readonly animationURL: string}) => {
  const isMotionReduced = useReducedMotion();
  useEffect(() => {
    if (isMotionReduced) onAnimationFinish();
  }, [isMotionReduced, onAnimationFinish]);
  return isMotionReduced ? null : (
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
}: AnimationProps & {readonly animation?: CreativeAnimation | undefined}) =>
  animation?.isEnabled ? <AdsAnimation {...props} animationURL={animation.url} /> : null;
