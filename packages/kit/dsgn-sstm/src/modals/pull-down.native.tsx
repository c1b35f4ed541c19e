import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {useEffect, useRef, useState} from 'react';
import {PanResponder, StyleSheet, type View} from 'react-native';
import {isPushedAway, RETURN_MS} from '../sheets/closing-drag';
import type {PullDownProps} from './pull-down.types';

/**
 * In points. Only a swipe that starts at the top of the card closes it, because content below, such as a map,
 * may have its own gestures.
 */
const DRAG_AREA_HEIGHT = 80;

/** The distance in points that distinguishes a drag from a tap. */
const MIN_DRAG_DISTANCE = 8;

/** Lets the customer close a card by swiping it down. */
export const PullDown = ({onPulledAway, children}: PullDownProps) => {
  const box = useRef<View>(null);
  const shift = useSharedValue(0);
  const latest = useRef(onPulledAway);
  latest.current = onPulledAway;
  const returning = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(returning.current), []);

  const [{panHandlers}] = useState(() => {
    const moveBack = () => shift.set(withTiming(0, {duration: 200}));
    const measure = () => box.current?.getBoundingClientRect() ?? {top: 0, height: 0};
    return PanResponder.create({
      // `y0` isn't known yet.
      onMoveShouldSetPanResponder: (_, {dx, dy, moveY}) =>
        latest.current !== undefined &&
        dy > MIN_DRAG_DISTANCE &&
        dy > Math.abs(dx) &&
        moveY - dy - measure().top < DRAG_AREA_HEIGHT,
      onPanResponderMove: (_, {dy}) => shift.set(Math.max(0, dy)),
      onPanResponderRelease: (_, {dy, vy}) => {
        if (isPushedAway(dy, measure().height, vy)) {
          latest.current?.();
          returning.current = setTimeout(moveBack, RETURN_MS);
        } else moveBack();
      },
      onPanResponderTerminate: moveBack,
    });
  });
  const place = useAnimatedStyle(() => ({transform: [{translateY: shift.value}]}));
  return (
    <Animated.View ref={box} style={[styles.box, place]} {...panHandlers}>
      {children}
    </Animated.View>
  );
};

const styles = StyleSheet.create({box: {flexShrink: 1}});
