import {untrack} from '@lmco/core-runtime';
import {type ComponentType, useImperativeHandle, useLayoutEffect, useRef} from 'react';
import {ScrollView, View} from 'react-native';
import type * as Library from 'react-native-reanimated';
import {follow} from './hooks';

/** Style fields or attributes that depend on shared values. */
class Look {
  constructor(readonly read: () => Record<string, unknown>) {}
}

const makeLook: unknown = (read: Look['read']) => new Look(read);

export const useAnimatedStyle = makeLook as typeof Library.useAnimatedStyle;
export const useAnimatedProps = makeLook as typeof Library.useAnimatedProps;

const plainNumbers = new Set(['opacity', 'zIndex', 'flex', 'flexGrow', 'flexShrink', 'aspectRatio']);

const write = (field: string, value: unknown) =>
  typeof value === 'number' && !plainNumbers.has(field) && !field.startsWith('scale')
    ? `${value}px`
    : String(value);

const writeTransform = (moves: readonly Record<string, unknown>[]) =>
  moves.flatMap(move => Object.entries(move).map(([name, by]) => `${name}(${write(name, by)})`)).join(' ');

const paintStyle = (node: HTMLElement, style: Record<string, unknown>) => {
  for (const [field, value] of Object.entries(style)) {
    const text = Array.isArray(value) ? writeTransform(value) : write(field, value);
    Object.assign(node.style, {[field]: text});
  }
};

const dashed = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`);

const paintAttributes = (node: Element, props: Record<string, unknown>) => {
  for (const [name, value] of Object.entries(props)) node.setAttribute(dashed(name), String(value));
};

interface AnimatedProps {
  ref?: React.Ref<unknown>;
  style?: unknown;
  animatedProps?: Look;
}

/**
 * Renders the animated styles once and then updates the DOM directly. Otherwise scrolling would re-render the
 * component on every frame.
 */
const createAnimatedComponent =
  (Component: ComponentType<object>) =>
  ({ref, style, animatedProps, ...props}: AnimatedProps) => {
    const node = useRef<HTMLElement>(null);
    useImperativeHandle(ref, () => node.current, []);
    const parts = [style].flat(Number.POSITIVE_INFINITY);
    useLayoutEffect(() => {
      const view = node.current;
      if (!view) return undefined;
      const ends = parts
        .filter(part => part instanceof Look)
        .map(look => follow(() => paintStyle(view, look.read())));
      if (animatedProps) ends.push(follow(() => paintAttributes(view, animatedProps.read())));
      return () => {
        for (const end of ends) end();
      };
    });
    const shown = {
      ...props,
      ref: node,
      ...(animatedProps && untrack(animatedProps.read)),
      // SVG elements don't accept arrays of styles.
      ...(style !== undefined && {
        style: parts.map(part => (part instanceof Look ? untrack(part.read) : part)),
      }),
    };
    return <Component {...shown} />;
  };

export const Animated = {
  View: createAnimatedComponent(View),
  ScrollView: createAnimatedComponent(ScrollView),
  createAnimatedComponent,
} as unknown as Pick<typeof Library.default, 'View' | 'ScrollView' | 'createAnimatedComponent'>;
