// The light build can't run expressions, so an advertiser's file can draw but not execute code.
import lottie from 'lottie-web/build/player/lottie_light';
import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import type {PlayerProps} from './player.types';

export const Player = ({animationURL, style, onStart, onFinish}: PlayerProps) => {
  const container = useRef<View>(null);
  const latestCallbacks = useRef({onStart, onFinish});
  latestCallbacks.current = {onStart, onFinish};
  useEffect(() => {
    const animation = lottie.loadAnimation({
      container: container.current as unknown as Element,
      path: animationURL,
      renderer: 'svg',
      loop: false,
      autoplay: true,
    });
    const finish = () => latestCallbacks.current.onFinish();
    animation.addEventListener('DOMLoaded', () => latestCallbacks.current.onStart?.());
    animation.addEventListener('complete', finish);
    animation.addEventListener('data_failed', finish);
    return () => animation.destroy();
  }, [animationURL]);
  return <View ref={container} style={style} />;
};
