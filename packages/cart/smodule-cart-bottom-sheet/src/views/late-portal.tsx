import {late} from '@lmco/core-runtime/views';
import {type ReactNode, useEffect, useState} from 'react';
import {cartBottomSheet} from '../ids';

export type CartPortalProps = {
  /** The page reaches under the tab bar. */
  readonly addBottomOffsetForce?: boolean;
  /** The page ends above whatever stands at the bottom of the screen. */
  readonly isBottomOffsetHandledByComponent?: boolean;
  /** What the page itself has at its bottom. The button stands above it. */
  readonly renderContent?: () => ReactNode;
};

/** What a page itself loads comes first. */
const HEAD_START_MS = 500;

const Portal = late(async () => {
  const [{RunningPortal}] = await Promise.all([import('./cart-portal'), cartBottomSheet.spawn()]);
  return RunningPortal;
});

/**
 * Places the cart's button at the bottom of a page. It shows where customers shop, once something is in the cart. It stands
 * before a page's list: whoever goes by keyboard would else meet all goods on the way to it.
 */
export const CartPortal = (props: CartPortalProps) => {
  const [isDue, setDue] = useState(() => cartBottomSheet.find() !== undefined);
  useEffect(() => {
    const timer = setTimeout(() => setDue(true), HEAD_START_MS);
    return () => clearTimeout(timer);
  }, []);
  return isDue ? <Portal {...props} /> : null;
};
