import type {ComponentType, ReactNode, RefObject} from 'react';
import {createContext, useContext, useEffect, useRef, useState} from 'react';
import type {ViewProps} from 'react-native';
import {View} from 'react-native';
import type {ScrollTarget} from './scroll-target';
import {ScrollTargetProvider} from './scroll-target';

type Anchor = {
  readonly path: string;
  readonly ref: RefObject<View | null>;
  /** If several fields are requested, the one with the lowest number is scrolled to. */
  readonly scrollOrder: number;
};

type Registry = {
  readonly register: (anchor: Anchor) => () => void;
  readonly scrollTo: (target: ScrollTarget, paths: readonly string[]) => void;
};

const makeRegistry = (): Registry => {
  const anchors = new Set<Anchor>();
  return {
    register: anchor => {
      anchors.add(anchor);
      return () => anchors.delete(anchor);
    },
    scrollTo: (target, paths) => {
      const [first] = [...anchors]
        .filter(({path}) => paths.includes(path))
        .sort((a, b) => a.scrollOrder - b.scrollOrder);
      if (first) target.scrollToView(first.ref.current);
    },
  };
};

type ScrollToField = {
  readonly register: Registry['register'];
  /**
   * Scrolls to the field with this path. If there are several paths, to the one with the lowest
   * `scrollOrder`.
   */
  readonly scrollTo: (path: string | readonly string[]) => void;
};

const NO_SCROLLING: ScrollToField = {register: () => () => {}, scrollTo: () => {}};
const ScrollToFieldContext = createContext(NO_SCROLLING);

const Operations = ({target, children}: {readonly target: ScrollTarget; readonly children: ReactNode}) => {
  const [operations] = useState<ScrollToField>(() => {
    const registry = makeRegistry();
    return {
      register: registry.register,
      scrollTo: path => registry.scrollTo(target, typeof path === 'string' ? [path] : path),
    };
  });
  return <ScrollToFieldContext value={operations}>{children}</ScrollToFieldContext>;
};

/** Wraps a scroll view whose fields can be scrolled to by their path. */
export const ScrollToFieldProvider = ({children}: {readonly children: ReactNode}) => (
  <ScrollTargetProvider>{target => <Operations target={target}>{children}</Operations>}</ScrollTargetProvider>
);

export const useScrollToField = (): ScrollToField['scrollTo'] => useContext(ScrollToFieldContext).scrollTo;

export const useRegisterField = ({
  path,
  ref,
  enabled = true,
  scrollOrder = 0,
}: Omit<Anchor, 'scrollOrder'> & {readonly enabled?: boolean; readonly scrollOrder?: number}): void => {
  const {register} = useContext(ScrollToFieldContext);
  useEffect(
    () => (enabled ? register({path, ref, scrollOrder}) : undefined),
    [register, path, ref, enabled, scrollOrder],
  );
};

export type ScrollToFieldAnchorProps = {
  readonly path: string;
  readonly children?: ReactNode;
  readonly as?: ComponentType<ViewProps & {ref?: RefObject<View | null>}>;
  readonly enabled?: boolean;
  readonly scrollOrder?: number;
};

export const ScrollToFieldAnchor = ({
  path,
  children,
  as: Container = View,
  enabled,
  scrollOrder,
}: ScrollToFieldAnchorProps) => {
  const ref = useRef<View>(null);
  useRegisterField({path, ref, enabled, scrollOrder});
  return (
    <Container ref={ref} collapsable={false}>
      {children}
    </Container>
  );
};
