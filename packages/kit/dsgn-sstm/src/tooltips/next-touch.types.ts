import type {RefObject} from 'react';
import type {View} from 'react-native';

/**
 * Calls `onTouch` for a touch anywhere outside the view. The touch still reaches its target, so the customer
 * can press a button while a tooltip is open. The phone's back button and Escape also call it, and don't
 * close the screen below.
 */
export type UseNextTouch = (view: RefObject<View | null>, onTouch: (() => void) | undefined) => void;
