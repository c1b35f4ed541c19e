import {multiModule} from '@lmco/core-runtime';
import type {Msg as EntrypointMsg} from './entry/messages';
import type {State as EntrypointState} from './entry/state';
import type {Msg as ListMsg} from './list/messages';
import type {State as ListState} from './list/state';
import type {Combo, ComboItem} from './shared/records';

/** First path fragment of links to the combos. */
export const COMBO_LINK = 'rte_combo_lunch';

/** All combos near the customer. */
export const COMBO_LIST_SCREEN = 'COMBO_LIST_SCREEN';
export const COMBO_FILTERS_SCREEN = 'COMBO_FILTERS_SCREEN';
/** The combos of one restaurant that will be ordered together. */
export const RESTAURANTS_COMBO_SETTINGS = 'RESTAURANTS_COMBO_SETTINGS';
/** The dishes of one combo. */
export const RESTAURANTS_COMBO_CUSTOMIZATION = 'RESTAURANTS_COMBO_CUSTOMIZATION';
/** The options that have to be selected before the dishes can be ordered. */
export const RESTAURANTS_COMBO_OPTIONS = 'RESTAURANTS_COMBO_OPTIONS';

export type EntrypointFlags = {
  /** The screen that contains the shelf, for analytics. */
  readonly source: string;
};

export type ComboListFlags = {
  /** How the customer got here, for analytics. */
  readonly source?: string | undefined;
};

export type ComboSettingsFlags = {
  readonly storeId: number;
  readonly retailerName: string;
  /** At least one. */
  readonly combos: readonly Combo[];
};

export type ComboCustomizationFlags = {
  readonly storeId: number;
  readonly items: readonly ComboItem[];
  readonly retailerName?: string | undefined;
  /**
   * The settings screen that gets the combo back, and the position of the combo there. Without it, the combo
   * goes into the cart.
   */
  readonly returnTo?: {readonly instanceId: string; readonly index: number} | undefined;
};

export type ComboOptionsFlags = {
  readonly storeId: number;
  /** The dishes of all combos that are being ordered. */
  readonly items: readonly ComboItem[];
  /**
   * The combo that gets the dish back with its selected options, and the position of the dish there. Without
   * it, all dishes go into the cart.
   */
  readonly returnTo?: {readonly instanceId: string; readonly index: number} | undefined;
};

type FlagsOrInstance<Flags> =
  | {readonly flags: Flags; readonly instanceID?: undefined}
  | {readonly instanceID: string; readonly flags?: undefined};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [COMBO_LIST_SCREEN]: FlagsOrInstance<ComboListFlags>;
    readonly [COMBO_FILTERS_SCREEN]: {readonly instanceID: string};
    readonly [RESTAURANTS_COMBO_SETTINGS]: FlagsOrInstance<ComboSettingsFlags>;
    readonly [RESTAURANTS_COMBO_CUSTOMIZATION]: FlagsOrInstance<ComboCustomizationFlags>;
    readonly [RESTAURANTS_COMBO_OPTIONS]: FlagsOrInstance<ComboOptionsFlags>;
  }
}

export const comboEntrypoint = multiModule<EntrypointMsg, EntrypointState, EntrypointFlags>(
  'business-lunch/fmodule-entrypoint',
);
export const comboList = multiModule<ListMsg, ListState, ComboListFlags>('business-lunch/fmodule-combo-list');
