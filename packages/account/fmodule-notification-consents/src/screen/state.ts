import type {StateProvider} from '@lmco/core-runtime';
import type {HttpErrorImpl} from '@lmco/smodule-http';
import {getConsentsBannerWasClosedFromProvider} from '@lmco/smodule-notifications';
import type {Channel, ConsentChange} from '../server';

export type Consent = {
  readonly displayName: string;
  readonly systemName: Channel;
  /** `init` is the saved value, `current` is the position of the switch. */
  readonly status: {readonly init: boolean; readonly current: boolean};
};

export type ReadyData = {
  readonly title: string;
  readonly description: string;
  readonly consents: readonly Consent[];
  readonly isSaving: boolean;
  readonly isRetry?: boolean;
};

export type State =
  | {readonly type: 'Loading'; readonly data?: undefined}
  | {readonly type: 'Ready'; readonly data: ReadyData}
  | {readonly type: 'Error'; readonly data: {readonly error: HttpErrorImpl | undefined}};

export const isPushConsentEnabled = (consents: readonly Consent[]): boolean =>
  consents.some(({systemName, status}) => systemName === 'push' && status.current);

export const getChangedConsents = (consents: readonly Consent[]): readonly Consent[] =>
  consents.filter(({status: {init, current}}) => init !== current);

export const hasChanged = (state: State): boolean =>
  state.type === 'Ready' && getChangedConsents(state.data.consents).length > 0;

export const isSaving = ({type, data}: State): boolean => type === 'Ready' && data.isSaving;

export const toChange = ({systemName, status}: Consent): ConsentChange => ({
  systemName,
  status: status.current,
});

export const selector = (state: State, provider: StateProvider) => {
  const ready = state.type === 'Ready' ? state.data : undefined;
  return {
    isReady: ready !== undefined,
    isLoading: state.type === 'Loading',
    isSaving: isSaving(state),
    consents: ready?.consents ?? null,
    title: ready?.title ?? null,
    description: ready?.description ?? null,
    error: state.type === 'Error' ? state.data.error : null,
    hasChanged: hasChanged(state),
    availableBanner:
      ready !== undefined &&
      isPushConsentEnabled(ready.consents) &&
      getConsentsBannerWasClosedFromProvider(provider) !== true,
  };
};
export type ShownConsents = ReturnType<typeof selector>;
