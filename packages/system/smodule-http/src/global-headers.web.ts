import type {GetImageHeaders, InitGlobalHeaders} from './global-headers.types';

// The browser names itself and doesn't let a page change that.
export const initGlobalHeaders: InitGlobalHeaders = () => {};
export const getImageHeaders: GetImageHeaders = () => undefined;
