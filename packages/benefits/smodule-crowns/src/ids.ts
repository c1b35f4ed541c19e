import type {NoParams} from '@lmco/smodule-navigation';

export const CROWNS_SCREEN = 'CROWNS_SCREEN';
export const LINK_KIND = 'crowns_screen';

/** Data younger than this isn't requested again. */
export const MAX_DATA_AGE_MS = 60_000;

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [CROWNS_SCREEN]: NoParams;
  }
}
