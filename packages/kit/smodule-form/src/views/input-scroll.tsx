import type {ScrollOperations} from '@lmco/dsgn-sstm/views';
import {ScrollContext} from '@lmco/dsgn-sstm/views';
import type {ComponentType, ReactNode, RefObject} from 'react';
import {useContext, useEffect, useRef, useState} from 'react';
import type {ViewProps} from 'react-native';
import {View} from 'react-native';
import type {ScrollTarget} from './scroll-target';
import {ScrollTargetProvider} from './scroll-target';

type Element = {readonly elementRef: unknown; readonly container: RefObject<View | null>};

const makeOperations = (target: ScrollTarget): Required<ScrollOperations> => {
  const elements = new Map<string, Element>();
  return {
    registerElement: (elementId, elementRef, container) => {
      const element: Element = {elementRef, container};
      elements.set(elementId, element);
      return () => {
        if (elements.get(elementId) === element) elements.delete(elementId);
      };
    },
    scrollToElement: elementId => target.scrollToView(elements.get(elementId)?.container.current ?? null),
    getElementRef: elementId => elements.get(elementId)?.elementRef,
  };
};

const Operations = ({target, children}: {readonly target: ScrollTarget; readonly children: ReactNode}) => {
  const [operations] = useState(() => makeOperations(target));
  return <ScrollContext value={operations}>{children}</ScrollContext>;
};

/** Wraps a scroll view whose inputs can be scrolled into view. */
export const ScrollProvider = ({children}: {readonly children: ReactNode}) => (
  <ScrollTargetProvider>{target => <Operations target={target}>{children}</Operations>}</ScrollTargetProvider>
);

/** The operations of the nearest provider, or an empty object outside one. */
export const useInputScrollView = (): ScrollOperations => useContext(ScrollContext);

export type ScrollWrapperProps = {
  readonly elementId: string;
  readonly elementRef?: unknown;
  readonly WrapperComponent?: ComponentType<ViewProps & {ref?: RefObject<View | null>}>;
  readonly children?: ReactNode;
};

/** Registers its content in the scroll view that contains it. */
export const ScrollWrapper = ({
  elementId,
  elementRef,
  WrapperComponent = View,
  children,
}: ScrollWrapperProps) => {
  const {registerElement} = useInputScrollView();
  const container = useRef<View>(null);
  useEffect(
    () => registerElement?.(elementId, elementRef, container),
    [registerElement, elementId, elementRef],
  );
  return (
    <WrapperComponent ref={container} collapsable={false}>
      {children}
    </WrapperComponent>
  );
};
