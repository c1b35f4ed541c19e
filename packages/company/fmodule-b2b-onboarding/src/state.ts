import type {UserStateResponse} from '@lmco/utils-b2b';
import type {Source} from './messages';

export type Texts = NonNullable<UserStateResponse['companyBanner']['texts']>;

export type State =
  /** If `source` is set, a screen has asked already, and the module continues when the customer signs in. */
  | {readonly type: 'IDLE'; readonly data: {readonly source: Source | null}}
  | {readonly type: 'LOADING_COMPANIES' | 'LOADING_USER_STATE'; readonly data: {readonly source: Source}}
  /** `DUE` waits until no other bottom sheet or dialog is in the way. */
  | {readonly type: 'DUE' | 'MODAL_SHOWN'; readonly data: {readonly source: Source; readonly texts: Texts}}
  | {readonly type: 'MODAL_WILL_NOT_BE_SHOWN'; readonly data?: undefined};

export const idle = (source: Source | null = null): State => ({type: 'IDLE', data: {source}});
export const modalWillNotBeShown: State = {type: 'MODAL_WILL_NOT_BE_SHOWN'};

const NO_TEXTS: Texts = [];
export const getOnboardingProps = (state: State) => ({
  texts: state.type === 'MODAL_SHOWN' ? state.data.texts : NO_TEXTS,
});
