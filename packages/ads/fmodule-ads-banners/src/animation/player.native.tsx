import LottieView from 'lottie-react-native';
import {useMemo} from 'react';
import type {PlayerProps} from './player.types';

export const Player = ({animationURL, style, onStart, onFinish}: PlayerProps) => {
  const source = useMemo(() => ({uri: animationURL}), [animationURL]);
  return (
    <LottieView
      source={source}
      autoPlay
      loop={false}
      onAnimationLoaded={onStart}
      onAnimationFinish={onFinish}
      onAnimationFailure={onFinish}
      style={style}
    />
  );
};
