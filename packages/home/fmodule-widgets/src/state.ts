import type {Subscriber} from '@lmco/core-runtime';
import type {WidgetId} from './widgets';
import {WIDGETS} from './widgets';

export type Data = {
  readonly featureFlags: {
    readonly isOlvaLoyaltyDisabled: boolean;
    readonly isGamesEntryPointEnabled: boolean;
    readonly isRaffleEntryPointEnabled: boolean;
    readonly isNewFavoritesEnabled: boolean;
    readonly isNewWidgetsEnabled: boolean;
  };
  readonly isAuthorized: boolean;
  readonly shouldShowDaasButton: boolean;
  readonly shouldShowB2bButton: boolean;
  readonly gamesDeeplink: string | undefined;
  readonly raffleDeeplink: string | undefined;
};

export type State = {
  readonly type: 'READY';
  readonly data: Data & {readonly subscribers: readonly Subscriber[]};
};

export const makeInitialState = (data: Data): State => ({type: 'READY', data: {...data, subscribers: []}});

/**
 * The screen uses these flags to wait for its parts. This row has nothing to load, so all of them are
 * `false`.
 */
export type PublicState = {
  readonly isLoading: boolean;
  readonly isRefreshing: boolean;
  readonly isFailure: boolean;
  readonly widgets: readonly WidgetId[];
};

export const selectPublicState = ({data}: State): PublicState => ({
  isLoading: false,
  isRefreshing: false,
  isFailure: false,
  widgets: data.isAuthorized ? WIDGETS.flatMap(({id, isShown}) => (isShown?.(data) === false ? [] : id)) : [],
});
