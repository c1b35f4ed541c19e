import type {RefObject} from 'react';
import type {View} from 'react-native';

/**
 * Hears a touch anywhere but on the view itself, and takes nothing of it: who presses a button while a bubble shows
 * means the button. The phone's back button and Escape close the bubble, not the page under it.
 */
export type UseNextTouch = (view: RefObject<View | null>, onTouch: (() => void) | undefined) => void;
