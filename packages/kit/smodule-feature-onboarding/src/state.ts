import type {FeatureOnboarding} from './features';
import type {HintPriority} from './messages';

export type Marks = Readonly<Partial<Record<FeatureOnboarding, boolean>>>;

type Entry = {readonly priority: HintPriority; readonly isShow: boolean};

/** The hints that want to show on a screen. */
export type Entries = Readonly<Partial<Record<FeatureOnboarding, Entry>>>;

type Public = {
  readonly featureFlags: {readonly isE2E: boolean};
  readonly onboardingsMap: Readonly<Record<string, Entries>>;
  /** What the customer has seen, in this run or before it. */
  readonly featureOnboardings: Marks;
};

export type FeatureOnboardingState = {readonly type: 'INIT' | 'READY'; readonly data: Public};

export type State = {
  readonly type: FeatureOnboardingState['type'];
  readonly data: Public & {
    /** What the device keeps for the next run: it can differ. */
    readonly storedOnboardings: Marks;
    readonly currentScreen: string;
    readonly hasAlreadyShownOnCurrentScreen: boolean;
  };
};

/** Until the marks are read every hint counts as seen, and always when a program walks through the app. */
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
