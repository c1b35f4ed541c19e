import type {GetImageHeaders, InitGlobalHeaders} from './global-headers.types';

// Browsers send their own User-Agent header, and a page can't change it.
export const initGlobalHeaders: InitGlobalHeaders = () => {};
export const getImageHeaders: GetImageHeaders = () => undefined;
