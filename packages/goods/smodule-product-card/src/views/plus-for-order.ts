import {createContext} from 'react';

/**
 * Whether the plus adds to an order that is already placed, instead of the cart. Screen readers announce the
 * difference.
 */
export const PlacedOrderContext = createContext(false);
