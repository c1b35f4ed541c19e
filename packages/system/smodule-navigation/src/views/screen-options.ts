import {modalScreenOptions, sheetScreenOptions} from '../options';
import type {ScreenOptions} from '../types';

// Screens that are declared as data use the options directly. These hooks are for those declared as elements.

export const useModalScreenOptions = (): ScreenOptions => modalScreenOptions;
export const useModalScreenOptionsAndroid = (): ScreenOptions => modalScreenOptions;
export const useTransparentNotAnimatedBottomSheetScreenOptions = (): ScreenOptions => sheetScreenOptions;
