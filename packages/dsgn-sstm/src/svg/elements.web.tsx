import {createElement, type Ref, useCallback} from 'react';
import {StyleSheet} from 'react-native';
import {unstable_createElement as createStyledElement} from 'react-native-web';
import type {SvgElements, SvgProps} from './svg.types';

type Animatable = SVGElement & {setNativeProps?: (props: Record<string, unknown>) => void};

const dashed = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`);

/** Animated values come this way, past React; they are named as properties, and a drawing knows attributes. */
const letAnimate = (node: Animatable | null) => {
  if (!node) return;
  node.setNativeProps = props => {
    for (const [name, value] of Object.entries(props)) {
      if (typeof value !== 'object') node.setAttribute(dashed(name), String(value));
    }
  };
};

interface ElementProps {
  ref?: Ref<Animatable>;
  /** The animation library adds these two; a browser knows neither. */
  nativeID?: string;
  forwardedRef?: unknown;
}

/** A browser draws these itself, so it loads no library for them. */
const element =
  (name: string) =>
  ({ref, nativeID: _, forwardedRef: __, ...props}: ElementProps) => {
    const setRef = useCallback(
      (node: Animatable | null) => {
        letAnimate(node);
        if (typeof ref === 'function') ref(node);
        else if (ref) ref.current = node;
      },
      [ref],
    );
    // Only what is animated has a ref; the icons of a long list need none of this.
    return createElement(name, ref ? {...props, ref: setRef} : props);
  };

export const elements = {
  Svg: (props: SvgProps) => createStyledElement('svg', {...props, style: [styles.svg, props.style]}),
  G: element('g'),
  Path: element('path'),
  Circle: element('circle'),
  Rect: element('rect'),
  Defs: element('defs'),
  Mask: element('mask'),
  ClipPath: element('clipPath'),
  Pattern: element('pattern'),
  LinearGradient: element('linearGradient'),
  Stop: element('stop'),
} as SvgElements;

const styles = StyleSheet.create({
  // As a view: no line of text around it, and later siblings lie above it.
  svg: {display: 'flex', flexShrink: 0, position: 'relative'},
});
