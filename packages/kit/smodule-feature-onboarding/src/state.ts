import type {FeatureOnboarding} from './features';
import type {HintPriority} from './messages';

export type Marks = Readonly<Partial<Record<FeatureOnboarding, boolean>>>;

type Entry = {readonly priority: HintPriority; readonly isShow: boolean};

/** The hints that are requested for one screen. */
export type Entries = Readonly<Partial<Record<FeatureOnboarding, Entry>>>;

type Public = {
  readonly featureFlags: {readonly isE2E: boolean};
  readonly onboardingsMap: Readonly<Record<string, Entries>>;
  /** The hints that the customer has seen, now or in an earlier run. */
  readonly featureOnboardings: Marks;
};

export type FeatureOnboardingState = {readonly type: 'INIT' | 'READY'; readonly data: Public};

export type State = {
  readonly type: FeatureOnboardingState['type'];
  readonly data: Public & {
    /** The marks that are stored for the next run. They can differ from `featureOnboardings`. */
    readonly storedOnboardings: Marks;
    readonly currentScreen: string;
    readonly hasAlreadyShownOnCurrentScreen: boolean;
  };
};

/**
 * Whether the hint counts as seen. All hints do until the marks are loaded, and always in automated tests.
 */
export const isOnboardingWasShowFromState = (
  state: FeatureOnboardingState | undefined,
  id: FeatureOnboarding,
): boolean =>
  state?.type !== 'READY' || state.data.featureFlags.isE2E || state.data.featureOnboardings[id] === true;

export const isShowOnboardingFromStateByScreenAndId = (
  state: FeatureOnboardingState | undefined,
  screenName: string,
  id: FeatureOnboarding,
): boolean => state?.type === 'READY' && state.data.onboardingsMap[screenName]?.[id]?.isShow === true;
