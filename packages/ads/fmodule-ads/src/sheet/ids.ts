import {multiModule} from '@lmco/core-runtime';
import type {PlacementName} from '@lmco/smodule-ads-root';
import type {Msg} from './messages';
import type {State} from './state';

export const ADS_BOTTOM_SHEET_SCREEN_NAME = 'ADS_BOTTOM_SHEET_SCREEN';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADS_BOTTOM_SHEET_SCREEN_NAME]: {readonly instanceID: string};
  }
}

export type SheetPlacement = Extract<PlacementName, `BOTTOM_SHEET_${string}`>;

export type SheetFlags = {
  readonly placement: SheetPlacement;
  /** The key of the page over which it may open by itself: the present one by itself. */
  readonly initialRoute?: string | undefined;
  readonly storeId?: number | undefined;
  readonly orderId?: string | undefined;
  /** Told once there is something to show. */
  readonly loaded?: {readonly moduleId: string; readonly resultMsg: string} | undefined;
};

/** One instance for each page with a sheet; the page ends it. */
export const adsSheet = multiModule<Msg, State, SheetFlags>('ads-bottom-sheet');
