import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Msg} from './messages';
import type {State} from './state';

/** The restaurants of one curated selection. */
export const RESTAURANTS_SELECTION_SCREEN = 'RESTAURANTS_SELECTION_SCREEN';
/** Says that the selection no longer exists. */
export const RESTAURANTS_SELECTION_NOT_FOUND = 'RESTAURANTS_SELECTION_NOT_FOUND';

/** First path fragment of links to a selection. */
export const SELECTION_LINK = 'restaurants_selection';

export type SelectionFlags = {
  readonly restaurantsSelection: {
    readonly id: string;
    readonly uuid?: string | undefined;
    readonly name?: string | undefined;
  };
  /** Delivery address. By default the customer's current one. */
  readonly address?: ShipAddress | undefined;
  readonly perPage?: number | undefined;
  readonly isDeepLink?: boolean | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [RESTAURANTS_SELECTION_SCREEN]:
      | {readonly flags: SelectionFlags; readonly instanceID?: undefined}
      | {readonly instanceID: string; readonly flags?: undefined};
    readonly [RESTAURANTS_SELECTION_NOT_FOUND]: {readonly instanceID: string};
  }
}

export const restaurantsSelection = multiModule<Msg, State, SelectionFlags>('fmodule-restaurants-selection');
export const moduleDefinitionId = restaurantsSelection.moduleId;
