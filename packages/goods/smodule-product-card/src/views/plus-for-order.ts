import {createContext} from 'react';

/** Whether a plus adds to an order that is placed, and not to the cart: whoever can't see where they are is told. */
export const PlusForOrder = createContext(false);
