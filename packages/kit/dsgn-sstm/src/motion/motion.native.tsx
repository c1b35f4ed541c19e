import {useIsScreenFocused} from '@lmco/utils-views/views';
import {type ComponentType, useLayoutEffect, useState} from 'react';
import type {ViewProps, ViewStyle} from 'react-native';
import Animated, {type CSSStyle, useReducedMotion} from 'react-native-reanimated';
import {BLINK_MS, type Motion, POP_MS} from './motion.types';

type AnimationStyle = CSSStyle<ViewStyle>;

const turn: AnimationStyle = {
  animationName: {to: {transform: [{rotate: '360deg'}]}},
  animationDuration: 900,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
};

const fade: AnimationStyle = {
  animationName: {to: {opacity: 0.4}},
  animationDuration: 1000,
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
};

const blink: AnimationStyle = {
  animationName: {to: {opacity: 0}},
  animationDuration: BLINK_MS,
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
  animationTimingFunction: 'linear',
};

const nod: AnimationStyle = {
  animationName: {from: {transform: [{rotate: '-6deg'}]}, to: {transform: [{rotate: '6deg'}]}},
  animationDuration: 1600,
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
  animationTimingFunction: 'ease-in-out',
};

const pausedNod: AnimationStyle = {...nod, animationPlayState: 'paused'};

const pop: AnimationStyle = {
  animationName: {'0%': {transform: [{scale: 0.6}]}, '55%': {transform: [{scale: 1.2}]}},
  animationDuration: POP_MS,
  animationTimingFunction: 'ease-out',
};

const makeAnimatedView =
  (move: AnimationStyle, still?: AnimationStyle) =>
  ({style, ...props}: ViewProps) => {
    const isMotionReduced = useReducedMotion();
    return <Animated.View {...props} style={[style, isMotionReduced ? still : move]} />;
  };

/** It never ends by itself, so it pauses below other screens. There it would still cost the phone energy. */
const NoddingView = ({style, ...props}: ViewProps) => {
  const isMotionReduced = useReducedMotion();
  const move = useIsScreenFocused() ? nod : pausedNod;
  return <Animated.View {...props} style={[style, isMotionReduced ? undefined : move]} />;
};

export const motion: Motion = {
  withStyleTransition: <Props extends {style?: unknown}>(
    Component: ComponentType<Props>,
    fields: readonly string[],
    milliseconds: number,
  ) => {
    const AnimatedComponent = Animated.createAnimatedComponent(Component) as ComponentType<object>;
    const glide = {
      transitionProperty: fields,
      transitionDuration: milliseconds,
      transitionTimingFunction: 'ease-out',
    };
    return (props: Props) => {
      const isMotionReduced = useReducedMotion();
      return (
        <AnimatedComponent {...props} {...{style: [props.style, isMotionReduced ? undefined : glide]}} />
      );
    };
  },
  TurningView: makeAnimatedView(turn, fade),
  PulsingView: makeAnimatedView(fade, fade),
  BlinkingView: makeAnimatedView(blink),
  NoddingView,
  PoppingView: makeAnimatedView(pop),
  makeAppearingView: (from, milliseconds) => {
    const appear: AnimationStyle = {
      animationName: {from},
      animationDuration: milliseconds,
      animationTimingFunction: 'ease-out',
      animationFillMode: 'backwards',
    };
    return ({style, ...props}: ViewProps) => {
      const isMotionReduced = useReducedMotion();
      // The animation starts only after the first frame. Without `from`, the view would flash in that frame.
      const [isMounting, setMounting] = useState(true);
      useLayoutEffect(() => setMounting(false), []);
      const look = isMotionReduced ? undefined : [appear, isMounting && from];
      return <Animated.View {...props} style={[style, look]} />;
    };
  },
};
