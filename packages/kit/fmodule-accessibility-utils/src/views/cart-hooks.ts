import {useFocusedEffect} from '@lmco/utils-views/views';
import {useEffect, useRef} from 'react';
import {announceForAccessibility} from '../announce';
import {describeInCart, formatAccessibilityPrice} from '../spoken';
import {accessibilityTranslate} from '../texts';

// Not in hooks.ts, because the first screen would load the words for prices and units too.

/** After several quick presses, only the final total is announced. */
const TOTAL_DELAY_MS = 1200;

/** Announces a changed total once it has been recalculated and no longer changes. */
export const useTotalAnnounce = (roubles: number | undefined, isCounting: boolean): void => {
  const known = useRef(roubles);
  useFocusedEffect(() => {
    // The first total is read with the screen, even if it is still being recalculated. So a change right
    // after the screen opens is announced.
    known.current ??= roubles;
    if (isCounting || roubles === undefined || roubles === known.current) return undefined;
    const timer = setTimeout(() => {
      known.current = roubles;
      const price = formatAccessibilityPrice(roubles);
      announceForAccessibility({text: accessibilityTranslate('total', {price}), queue: true});
    }, TOTAL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isCounting, roubles]);
};

/** After several quick presses, only the final amount is announced. */
const IN_CART_DELAY_MS = 400;

/**
 * Announces the amount in the cart after a press on this control. Other cards with the same product, and
 * changes without a press, stay silent. Wrap the buttons' handlers in the returned function.
 */
export const useInCartAnnounce = (isInCart: boolean, quantity: string, total: number | string) => {
  const isPressed = useRef(false);
  useEffect(() => {
    if (!isInCart) isPressed.current = false;
    if (!isPressed.current) return undefined;
    const timer = setTimeout(() => {
      isPressed.current = false;
      announceForAccessibility({text: describeInCart(quantity, total), queue: true});
    }, IN_CART_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isInCart, quantity, total]);
  return (press: (() => void) | undefined) => () => {
    isPressed.current = true;
    press?.();
  };
};
