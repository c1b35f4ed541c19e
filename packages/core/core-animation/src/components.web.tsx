import {untrack} from '@lmco/core-runtime';
import {type ComponentType, useImperativeHandle, useLayoutEffect, useRef} from 'react';
import {ScrollView, View} from 'react-native';
import type * as Library from 'react-native-reanimated';
import {watchSharedValues} from './hooks';

/** Style fields or attributes that depend on shared values. */
class ComputedProps {
  constructor(readonly read: () => Record<string, unknown>) {}
}

const makeComputedProps: unknown = (read: ComputedProps['read']) => new ComputedProps(read);

export const useAnimatedStyle = makeComputedProps as typeof Library.useAnimatedStyle;
export const useAnimatedProps = makeComputedProps as typeof Library.useAnimatedProps;

const unitlessFields = new Set(['opacity', 'zIndex', 'flex', 'flexGrow', 'flexShrink', 'aspectRatio']);

const write = (field: string, value: unknown) =>
  typeof value === 'number' && !unitlessFields.has(field) && !field.startsWith('scale')
    ? `${value}px`
    : String(value);

const formatCssTransform = (transforms: readonly Record<string, unknown>[]) =>
  transforms
    .flatMap(move => Object.entries(move).map(([name, by]) => `${name}(${write(name, by)})`))
    .join(' ');

const applyStyle = (node: HTMLElement, style: Record<string, unknown>) => {
  for (const [field, value] of Object.entries(style)) {
    const text = Array.isArray(value) ? formatCssTransform(value) : write(field, value);
    Object.assign(node.style, {[field]: text});
  }
};

const toKebabCase = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`);

const applyAttributes = (node: Element, props: Record<string, unknown>) => {
  for (const [name, value] of Object.entries(props)) node.setAttribute(toKebabCase(name), String(value));
};

interface AnimatedProps {
  ref?: React.Ref<unknown>;
  style?: unknown;
  animatedProps?: ComputedProps;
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
      const stopFunctions = parts
        .filter(part => part instanceof ComputedProps)
        .map(look => watchSharedValues(() => applyStyle(view, look.read())));
      if (animatedProps)
        stopFunctions.push(watchSharedValues(() => applyAttributes(view, animatedProps.read())));
      return () => {
        for (const end of stopFunctions) end();
      };
    });
    const shown = {
      ...props,
      ref: node,
      ...(animatedProps && untrack(animatedProps.read)),
      // SVG elements don't accept arrays of styles.
      ...(style !== undefined && {
        style: parts.map(part => (part instanceof ComputedProps ? untrack(part.read) : part)),
      }),
    };
    return <Component {...shown} />;
  };

export const Animated = {
  View: createAnimatedComponent(View),
  ScrollView: createAnimatedComponent(ScrollView),
  createAnimatedComponent,
} as unknown as Pick<typeof Library.default, 'View' | 'ScrollView' | 'createAnimatedComponent'>;
