import {useReducedMotion} from '@lmco/core-animation/views';
import type {ComponentType} from 'react';
import {StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native';
import {BLINK_MS, type Motion, POP_MS} from './motion.types';

const toKebabCase = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`);

/**
 * Converts a style to CSS for keyframes, where a transform must be a string. Lengths must already have a
 * unit.
 */
const toCssStyle = ({transform, ...look}: Pick<ViewStyle, 'opacity' | 'transform'>) => {
  if (!Array.isArray(transform)) return {...look, transform};
  const steps = transform.flatMap(step => Object.entries(step)).map(([name, value]) => `${name}(${value})`);
  return {...look, transform: steps.join(' ')};
};

/** React Native's types don't contain the animation fields for browsers. */
const sheet = <Name extends string>(styles: Record<Name, object>) =>
  StyleSheet.create(styles as Record<Name, ViewStyle>);

const animations = sheet({
  turn: {
    animationKeyframes: {to: {transform: 'rotate(360deg)'}},
    animationDuration: '0.9s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  },
  fade: {
    animationKeyframes: {to: {opacity: 0.4}},
    animationDuration: '1s',
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
  },
  blink: {
    animationKeyframes: {to: {opacity: 0}},
    animationDuration: `${BLINK_MS}ms`,
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
    animationTimingFunction: 'linear',
  },
  nod: {
    animationKeyframes: {from: {transform: 'rotate(-6deg)'}, to: {transform: 'rotate(6deg)'}},
    animationDuration: '1.6s',
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
    animationTimingFunction: 'ease-in-out',
  },
  pop: {
    animationKeyframes: {'0%': {transform: 'scale(0.6)'}, '55%': {transform: 'scale(1.2)'}},
    animationDuration: `${POP_MS}ms`,
    animationTimingFunction: 'ease-out',
  },
});

const makeAnimatedView =
  (move: ViewStyle, still?: ViewStyle) =>
  ({style, ...props}: ViewProps) => {
    const isMotionReduced = useReducedMotion();
    return <View {...props} style={[style, isMotionReduced ? still : move]} />;
  };

export const motion: Motion = {
  withStyleTransition: <Props extends {style?: unknown}>(
    Component: ComponentType<Props>,
    fields: readonly string[],
    milliseconds: number,
  ) => {
    const {glide} = sheet({
      glide: {
        transitionProperty: fields.map(toKebabCase).join(', '),
        transitionDuration: `${milliseconds}ms`,
        transitionTimingFunction: 'ease-out',
      },
    });
    return (props: Props) => {
      const isMotionReduced = useReducedMotion();
      return <Component {...props} style={[props.style, !isMotionReduced && glide]} />;
    };
  },
  TurningView: makeAnimatedView(animations.turn, animations.fade),
  PulsingView: makeAnimatedView(animations.fade, animations.fade),
  BlinkingView: makeAnimatedView(animations.blink),
  NoddingView: makeAnimatedView(animations.nod),
  PoppingView: makeAnimatedView(animations.pop),
  makeAppearingView: (from, milliseconds) => {
    const {appear} = sheet({
      appear: {
        animationKeyframes: {from: toCssStyle(from)},
        animationDuration: `${milliseconds}ms`,
        animationTimingFunction: 'ease-out',
      },
    });
    return makeAnimatedView(appear);
  },
};
