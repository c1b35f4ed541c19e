import {StyleRuntime} from '@lmco/core-theme';

/** The size of the window when the app was loaded. */
export const {width: WINDOW_WIDTH, height: WINDOW_HEIGHT} = StyleRuntime.screen;
