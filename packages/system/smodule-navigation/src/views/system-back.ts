import {createContext, useContext} from 'react';

export const SystemBackContext = createContext(true);

/**
 * Whether the customer can leave the screen without a button on it: with the back button of Android or the browser, or
 * on iPhones by a swipe. iPhones have no such swipe for modal screens, and for screens that open above them.
 */
export const useHasSystemBack = (): boolean => useContext(SystemBackContext);
