/*
 * Lets a floating button be dragged: a pan responder writes the finger's shift into an animated
 * value, which the returned style adds to a starting place.
 */
import {StyleRuntime} from '@lmco/core-theme';
import {useMemo} from 'react';
import {Animated, PanResponder} from 'react-native';

export const BUTTON_SIZE = 40;

const claim = () => true;

/** The button stays where it is dropped, as long as it is drawn. */
export const useDebugButtonDrag = () => {
  const {width, height} = StyleRuntime.screen;
  const {offset, panHandlers} = useMemo(() => {
    const moved = new Animated.ValueXY();
    const {panHandlers: handlers} = PanResponder.create({
      onMoveShouldSetPanResponder: claim,
      onPanResponderMove: Animated.event([null, {dx: moved.x, dy: moved.y}], {useNativeDriver: false}),
      // Each gesture counts from zero, so the shift is folded into the offset: 30, then 5, makes
      // 35.
      onPanResponderRelease: () => moved.extractOffset(),
      onPanResponderTerminate: () => moved.extractOffset(),
    });
    return {offset: moved, panHandlers: handlers};
  }, []);
  // On a 400 by 800 screen the button starts at 340, 720.
  const transformStyle = {
    transform: [
      {translateX: offset.x},
      {translateY: offset.y},
      {translateX: width - BUTTON_SIZE - BUTTON_SIZE / 2},
      {translateY: height - 2 * BUTTON_SIZE},
    ],
  };
  return {transformStyle, panHandlers};
};
