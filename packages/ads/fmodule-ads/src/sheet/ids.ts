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
  /** Key of the route above which the bottom sheet may open by itself. By default the current one. */
  readonly initialRoute?: string | undefined;
  readonly storeId?: number | undefined;
  readonly orderId?: string | undefined;
  /** Sent once there is something to show. */
  readonly loaded?: {readonly moduleId: string; readonly resultMsg: string} | undefined;
};

/** One instance for each screen with a bottom sheet. The screen must stop it. */
export const adsSheet = multiModule<Msg, State, SheetFlags>('ads-bottom-sheet');
