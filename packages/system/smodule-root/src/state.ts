import type {DeeplinkState} from './links/state';
import {EDeeplinkState} from './links/state';

/** A step of the start, as its flow reported it last. */
export type StepReport = {
  readonly id: string;
  readonly status: 'started' | 'completed' | 'failed';
  readonly error?: unknown;
};

export type State = {
  readonly steps: readonly StepReport[];
  /** Set once the app was active for the first time and what had to wait for that was begun. */
  readonly appStartHandled: boolean;
  readonly deepLinkState: DeeplinkState;
};

/** A step that runs again takes its own place. */
export const stepUpdater = (state: State, report: StepReport): State => {
  const others = state.steps.filter(({id}) => id !== report.id);
  return {...state, steps: [...others, report]};
};

export type PublicState = {
  /** Whether a feature still works on a link. */
  readonly isDeeplinkHandling: boolean;
  readonly initialDeeplink: string | null;
  /** That link has been followed. */
  readonly isInitialDeeplinkHandled?: boolean;
  readonly isInitializing: boolean;
};

const INITIALIZING: PublicState = {isDeeplinkHandling: false, initialDeeplink: null, isInitializing: true};

export const selector = ({deepLinkState}: State): PublicState =>
  deepLinkState.type === EDeeplinkState.INITIALIZING
    ? INITIALIZING
    : {
        isDeeplinkHandling: Object.values(deepLinkState.data.loaders).some(count => count > 0),
        initialDeeplink: deepLinkState.data.initialDeeplink,
        isInitialDeeplinkHandled: deepLinkState.data.isInitialDeepLinkHandled,
        isInitializing: false,
      };
