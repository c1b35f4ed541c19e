import type {NoParams} from '@lmco/smodule-navigation';

export const MODAL_ABOUT_SERVICE_SCREEN_NAME = 'MODAL_ABOUT_SERVICE';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_ABOUT_SERVICE_SCREEN_NAME]: NoParams;
  }
}
