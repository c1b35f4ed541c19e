import {getProductOptionsByCartCall, toSelector} from '@lmco/cart-service';
import type {Product, ProductForRender, SelectedOption} from '@lmco/smodule-products';
import {useCallback, useMemo, useRef, useState} from 'react';
import type {LayoutChangeEvent, ScrollView} from 'react-native';
import {choose, getMissing, withChoice} from '../dish/choice';
import {HEADER_HEIGHT} from './page-header';

const NONE: ProductForRender['options'] = [];
/** What the customer has chosen with a dish and not yet put into the cart. */
export const useChoice = (product: ProductForRender | undefined, known?: Product) => {
  const id = product?.id;
  // A dish that was opened from the cart begins with what was chosen there.
  const given = useMemo(() => {
    const chosen = known && known.id === id ? toSelector(known).options : undefined;
    return product ? getProductOptionsByCartCall(chosen ?? [], product.options) : NONE;
  }, [product, known, id]);
  const [made, setMade] = useState({id, options: NONE, isAsked: false});
  // Another dish has choices of its own, and until one is made the page may still learn what there is.
  const isOfThis = made.id === id && made.options.length > 0;
  const options = isOfThis ? made.options : given;
  const latest = useRef(options);
  latest.current = options;
  const change = useCallback(
    (choice: SelectedOption) => setMade({id, options: choose(latest.current, choice), isAsked: false}),
    [id],
  );

  const page = useRef<ScrollView>(null);
  const places = useRef<Record<string, number>>({});
  const place =
    (groupId: string) =>
    ({nativeEvent}: LayoutChangeEvent): void => {
      places.current[groupId] = nativeEvent.layout.y;
    };
  const missing = getMissing(options);
  /** Leads to what must still be chosen. `top` is where the groups' parent begins. */
  const ask = (top: number): void => {
    setMade({id, options, isAsked: true});
    page.current?.scrollTo({
      y: Math.max(top + (places.current[missing[0]?.id ?? ''] ?? 0) - HEADER_HEIGHT, 0),
    });
  };
  return {
    page,
    options,
    missing,
    isAsked: isOfThis && made.isAsked,
    chosen: useMemo(
      () => (product && options.length > 0 ? withChoice(product, options) : product),
      [product, options],
    ),
    change,
    place,
    ask,
  };
};
