import {modalScreenOptions, sheetScreenOptions} from '../options';
import type {ScreenOptions} from '../types';

// Screens declared as data take the options themselves; these hooks are for those declared as elements.

export const useModalScreenOptions = (): ScreenOptions => modalScreenOptions;
export const useModalScreenOptionsAndroid = (): ScreenOptions => modalScreenOptions;
export const useTransparentNotAnimatedBottomSheetScreenOptions = (): ScreenOptions => sheetScreenOptions;
