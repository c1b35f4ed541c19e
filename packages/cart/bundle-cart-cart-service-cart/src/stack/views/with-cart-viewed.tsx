import {useIsFocused} from '@lmco/smodule-navigation/views';
import type {PropsWithChildren} from 'react';
import {useEffect} from 'react';

type Props = PropsWithChildren<{readonly onCartViewedHandler: () => void}>;

/** Tells of each time that the customer comes to the cart. */
export const WithCartViewed = ({children, onCartViewedHandler}: Props) => {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) onCartViewedHandler();
  }, [isFocused, onCartViewedHandler]);
  return children;
};
