import {useReducedMotion} from '@lmco/core-animation/views';
import {late} from '@lmco/core-runtime/views';
import {useEffect} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

const Player = late(async () => (await import('../animation/player')).Player);

type Styles = {
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly lottieStyle?: StyleProp<ViewStyle>;
  readonly onAnimationStart?: (() => void) | undefined;
  readonly onAnimationFinish?: (() => void) | undefined;
};

const ignore = () => {};

/** A creative's drawing moves once. Customers who want no motion are past it at once. */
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

/** `isEnabled` as long as it is to be shown: off, it goes at once. */
export type CreativeAnimation = {readonly isEnabled: boolean; readonly url: string};

export const AdsAnimationWrapper = ({
  animation,
  ...props
}: Styles & {readonly animation?: CreativeAnimation | undefined}) =>
  animation?.isEnabled ? <AdsAnimation {...props} animationURL={animation.url} /> : null;
