import {keepTrying} from '@lmco/core-utils';
import {lazy, type ReactNode, Suspense} from 'react';
import {cartBottomSheet} from '../ids';

export type CartPortalProps = {
  /** The page reaches under the tab bar. */
  readonly addBottomOffsetForce?: boolean;
  /** The page ends above whatever stands at the bottom of the screen. */
  readonly isBottomOffsetHandledByComponent?: boolean;
  /** What the page itself has at its bottom. The button stands above it. */
  readonly renderContent?: () => ReactNode;
};

// Pages are there before it.
const Portal = lazy(() =>
  keepTrying(async () => {
    const [view] = await Promise.all([import('./cart-portal'), cartBottomSheet.spawn()]);
    return view;
  }),
);

/** Places the cart's button at the bottom of a page. It shows where customers shop, once something is in the cart. */
export const CartPortal = (props: CartPortalProps) => (
  <Suspense>
    <Portal {...props} />
  </Suspense>
);
