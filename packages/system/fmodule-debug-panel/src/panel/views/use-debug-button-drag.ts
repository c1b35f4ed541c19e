import {StyleRuntime} from '@lmco/core-theme';
import {useMemo} from 'react';
import {Animated, PanResponder} from 'react-native';

export const BUTTON_SIZE = 40;

const claim = () => true;

const makeDrag = () => {
  const offset = new Animated.ValueXY();
  let isDragged = false;
  const drop = () => {
    offset.extractOffset();
    // With a mouse, a click follows the drop.
    setTimeout(() => {
      isDragged = false;
    }, 0);
  };
  const {panHandlers} = PanResponder.create({
    onMoveShouldSetPanResponder: claim,
    onPanResponderGrant: () => {
      isDragged = true;
    },
    onPanResponderMove: Animated.event([null, {dx: offset.x, dy: offset.y}], {useNativeDriver: false}),
    onPanResponderRelease: drop,
    onPanResponderTerminate: drop,
  });
  return {offset, panHandlers, isDragged: () => isDragged};
};

/** Makes the button draggable. It stays where it is dropped, as long as it is mounted. */
export const useDebugButtonDrag = () => {
  const {width, height} = StyleRuntime.screen;
  const {offset, panHandlers, isDragged} = useMemo(makeDrag, []);
  const transformStyle = {
    transform: [
      {translateX: offset.x},
      {translateY: offset.y},
      {translateX: width - BUTTON_SIZE - BUTTON_SIZE / 2},
      {translateY: height - 2 * BUTTON_SIZE},
    ],
  };
  return {transformStyle, panHandlers, isDragged};
};
