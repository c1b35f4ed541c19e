import {multiModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const MODAL_ABOUT_SERVICE_SCREEN_NAME = 'MODAL_ABOUT_SERVICE';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_ABOUT_SERVICE_SCREEN_NAME]: NoParams;
  }
}

export const aboutServices = multiModule<Msg, State>('fmodule-about-services');
