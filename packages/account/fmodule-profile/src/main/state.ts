import type {RaffleState} from '@lmco/smodule-raffle-entry-point';

export const StateType = {
  INIT: 'INIT',
  LOADING: 'LOADING',
  ERROR: 'ERROR',
  LOADED: 'LOADED',
  RELOADING: 'RELOADING',
} as const;

type ProfileData = {
  readonly isBackButtonVisible: boolean;
  readonly version: string;
  /** Whether guests see other services besides the sign-in. */
  readonly isShowServicesBlock: boolean;
  readonly isPostorderingShowButtonBecomeCourier: boolean;
  readonly isPostorderingShowButtonCareService: boolean;
  readonly isShowRefundNewBadge: boolean;
  readonly promoCodesBadgeInstanceId?: string;
  readonly raffleEntryPoint: {readonly instanceId: string; readonly state: RaffleState} | null;
};

export type State = {readonly type: keyof typeof StateType; readonly data: ProfileData};

export const makeInitialState = (data: ProfileData): State => ({type: StateType.INIT, data});
export const makeLoadingState = ({data}: State): State => ({type: StateType.LOADING, data: {...data}});
export const makeReloadState = ({data}: State): State => ({type: StateType.RELOADING, data: {...data}});
export const makeLoadedState = ({data}: State): State => ({type: StateType.LOADED, data: {...data}});
export const makeErrorState = ({data}: State): State => ({type: StateType.ERROR, data: {...data}});

export const updateRefundOnboardingState = ({data}: State, isShowRefundNewBadge: boolean): State => ({
  type: StateType.LOADED,
  data: {...data, isShowRefundNewBadge},
});

export const updatePromoCodesBadgeInstanceIdState = ({type, data}: State): State => ({
  type,
  data: {...data, promoCodesBadgeInstanceId: undefined},
});
