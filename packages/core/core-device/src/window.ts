import {StyleRuntime} from '@lmco/core-theme';

/** The size of the app's window when it was loaded. */
export const {width: WINDOW_WIDTH, height: WINDOW_HEIGHT} = StyleRuntime.screen;
