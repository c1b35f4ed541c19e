/*
 * Models the state of the branch statuses and turns the server's branches into it. Only READY and
 * REFRESHING carry data, so checking `data` is enough to narrow the type. The open branch is kept
 * as a key and looked up on each read, so a refresh also gives its screen fresh values.
 */
import type {RoutesAnswer} from './server';

type BranchDTO = RoutesAnswer['branches'][number];
type RouteDTO = BranchDTO['routes'][number];

export type RouteState = Uppercase<RouteDTO['state']>;
export type BranchState = Uppercase<BranchDTO['state']>;
export type Route = Omit<RouteDTO, 'state'> & {readonly state: RouteState};
export type Branch = Omit<BranchDTO, 'state' | 'routes'> & {
  readonly state: BranchState;
  readonly routes: readonly Route[];
};

/** Identifies a branch. The KPP isn't enough, because several branches may have none. */
export type BranchKey = Pick<Branch, 'kpp' | 'address'>;

export type Data = {
  readonly branches: readonly Branch[];
  /** Whether the company can order documents in the app. */
  readonly isDocumentsEnabled: boolean;
  readonly supportEmail: string;
  /** The branch whose screen is open. */
  readonly openBranch: BranchKey | null;
};

export type State =
  | {readonly type: 'LOADING' | 'LOADING_ERROR'; readonly data?: undefined}
  | {readonly type: 'READY' | 'REFRESHING'; readonly data: Data};
export type StateType = State['type'];

export const makeLoading = (): State => ({type: 'LOADING'});
export const makeLoadingError = (): State => ({type: 'LOADING_ERROR'});
export const makeReady = (data: Data): State => ({type: 'READY', data});
export const makeRefreshing = (data: Data): State => ({type: 'REFRESHING', data: {...data}});

const toUpperCase = <Word extends string>(word: Word) => word.toUpperCase() as Uppercase<Word>;

/**
 * The upper-case states double as text keys: `need_info` becomes NEED_INFO and is shown through
 * `branch.statuses.NEED_INFO.message`.
 */
export const mapBranches = (branches: RoutesAnswer['branches']): readonly Branch[] =>
  branches.map(({state, routes, ...branch}) => ({
    ...branch,
    state: toUpperCase(state),
    routes: routes.map(route => ({...route, state: toUpperCase(route.state)})),
  }));

/**
 * `branch` is undefined without data, with no open branch, or when a refresh no longer returns a
 * branch with the same KPP and address.
 */
export const getMoreInfoStateProps = ({data}: State) => ({
  isDocumentsEnabled: data?.isDocumentsEnabled ?? false,
  supportEmail: data?.supportEmail ?? '',
  branch: data?.branches.find(
    ({kpp, address}) => kpp === data.openBranch?.kpp && address === data.openBranch.address,
  ),
});
