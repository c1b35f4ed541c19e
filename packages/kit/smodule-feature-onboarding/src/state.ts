import type {FeatureOnboarding} from './features';
import type {HintPriority} from './messages';

export type SeenMarks = Readonly<Partial<Record<FeatureOnboarding, boolean>>>;

type RequestedHint = {readonly priority: HintPriority; readonly isShow: boolean};

/** The hints that are requested for one screen. */
export type RequestedHints = Readonly<Partial<Record<FeatureOnboarding, RequestedHint>>>;

type PublicData = {
  readonly featureFlags: {readonly isE2E: boolean};
  readonly onboardingsMap: Readonly<Record<string, RequestedHints>>;
  /** The hints that the customer has seen, now or in an earlier run. */
  readonly featureOnboardings: SeenMarks;
};

export type FeatureOnboardingState = {readonly type: 'INIT' | 'READY'; readonly data: PublicData};

export type State = {
  readonly type: FeatureOnboardingState['type'];
  readonly data: PublicData & {
    /** The marks that are stored for the next run. They can differ from `featureOnboardings`. */
    readonly storedOnboardings: SeenMarks;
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
