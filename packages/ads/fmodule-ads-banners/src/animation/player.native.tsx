import LottieView from 'lottie-react-native';
import {useMemo} from 'react';
import type {PlayerProps} from './player.types';

export const Player = ({animationURL, style, onFinish}: PlayerProps) => {
  const source = useMemo(() => ({uri: animationURL}), [animationURL]);
  return (
    <LottieView
      source={source}
      autoPlay
      loop={false}
      onAnimationFinish={onFinish}
      onAnimationFailure={onFinish}
      style={style}
    />
  );
};
