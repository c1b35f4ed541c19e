import type {DeeplinkState} from './links/state';
import {EDeeplinkState} from './links/state';

/** The last report about a startup step. */
export type StepReport = {
  readonly id: string;
  readonly status: 'started' | 'completed' | 'failed';
  readonly error?: unknown;
};

export type State = {
  readonly steps: readonly StepReport[];
  /** Whether the app has been active for the first time, and the tasks that waited for that have started. */
  readonly appStartHandled: boolean;
  readonly deepLinkState: DeeplinkState;
};

/** Replaces the previous report of the same step. */
export const stepUpdater = (state: State, report: StepReport): State => {
  const others = state.steps.filter(({id}) => id !== report.id);
  return {...state, steps: [...others, report]};
};

export type PublicState = {
  /** Whether a feature is still processing a link. */
  readonly isDeeplinkHandling: boolean;
  readonly initialDeeplink: string | null;
  /** Whether that link has been opened. */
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
