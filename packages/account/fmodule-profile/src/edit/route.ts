import type {NoParams} from '@lmco/smodule-navigation';

export const PROFILE_EDIT_ROUTE_NAME = 'ModalProfileEdit';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly ProfileScreen: NoParams;
    readonly [PROFILE_EDIT_ROUTE_NAME]: NoParams;
  }
}
