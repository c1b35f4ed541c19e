import {CartService} from '@lmco/cart-service';
import {stringifyJSON} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {useAutoUpdatedRef, useFocusedEffect} from '@lmco/utils-views/views';
import {useEffect, useRef, useState} from 'react';

/**
 * Calls `onChange` if the customer has added a product or chosen another address on a screen above this one,
 * for example after a link. Waits until they are back.
 */
export const useCartChange = (onChange: () => void): void => {
  const latest = useAutoUpdatedRef(onChange);
  const [saves, setSaves] = useState(0);
  useEffect(
    () => CartService.createSubscriptionToAllBatchesWereCompleted(() => setSaves(count => count + 1)),
    [],
  );
  const address = useComputed(() => stringifyJSON(CartService.getCurrentAddress()), []);
  const cart = `${saves} ${address}`;
  const known = useRef(cart);
  useFocusedEffect(() => {
    if (cart !== known.current) latest.current();
    known.current = cart;
  }, [cart, latest]);
};
