import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {useEffect, useRef, useState} from 'react';
import {PanResponder, StyleSheet, type View} from 'react-native';
import {isPushedAway, RETURN_MS} from '../sheets/push';
import type {PullDownProps} from './pull-down.types';

/** The card is pulled by its head: what lies below, such as a map, may have gestures of its own. */
const HEAD = 80;

/** Points that tell a drag from a tap. */
const THRESHOLD = 8;

/** Lets a finger pull a card down, to close it. */
export const PullDown = ({onPulledAway, children}: PullDownProps) => {
  const box = useRef<View>(null);
  const shift = useSharedValue(0);
  const latest = useRef(onPulledAway);
  latest.current = onPulledAway;
  const returning = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(returning.current), []);

  const [{panHandlers}] = useState(() => {
    const comeBack = () => shift.set(withTiming(0, {duration: 200}));
    const measure = () => box.current?.getBoundingClientRect() ?? {top: 0, height: 0};
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, {dx, dy, y0}) =>
        latest.current !== undefined && dy > THRESHOLD && dy > Math.abs(dx) && y0 - measure().top < HEAD,
      onPanResponderMove: (_, {dy}) => shift.set(Math.max(0, dy)),
      onPanResponderRelease: (_, {dy, vy}) => {
        if (isPushedAway(dy, measure().height, vy)) {
          latest.current?.();
          returning.current = setTimeout(comeBack, RETURN_MS);
        } else comeBack();
      },
      onPanResponderTerminate: comeBack,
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
