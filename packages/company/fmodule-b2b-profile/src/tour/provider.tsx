import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {
  EFeatureOnboarding,
  featureOnboarding,
  isOnboardingWasShowFromState,
  featureOnboardingMsgs as msgs,
} from '@lmco/smodule-feature-onboarding';
import {EScreens} from '@lmco/smodule-navigation';
import {useIsScreenFocused} from '@lmco/utils-views/views';
import type {PropsWithChildren, RefObject} from 'react';
import {createContext, useCallback, useContext, useEffect, useMemo, useRef, useState} from 'react';
import type {ScrollView} from 'react-native';
import {Dimensions, type View} from 'react-native';
import type {StepName} from './steps';
import {findNextStep} from './steps';

export const ONBOARDING_SHOW_TIMEOUT = 200;

const feature = EFeatureOnboarding.B2B_PROFILE;
const screenName = EScreens.PROFILE_SCREEN;

type Target = RefObject<View | null>;
type Tour = {
  readonly current: StepName | null;
  readonly isLast: boolean;
  readonly registerRef: (step: StepName, target: Target) => () => void;
  /** Called when a hint becomes visible. After the last hint, the tour never starts again. */
  readonly onHintShown: () => void;
  /** Called when the customer closes the hint of this step. */
  readonly finish: (step: StepName) => void;
};

const OnboardingContext = createContext<Tour>({
  current: null,
  isLast: true,
  registerRef: () => () => {},
  onHintShown: () => {},
  finish: () => {},
});
export const useOnboardingContext = () => useContext(OnboardingContext);

const publicState = createMemo(() => featureOnboarding.read(stateProvider));

type Props = PropsWithChildren<{
  readonly scrollView: RefObject<ScrollView | null>;
  /** The content of `scrollView`. Scroll positions are measured from its top. */
  readonly content: Target;
}>;

/** A tour of the company's profile for new customers. It shows one hint after another, and only once. */
export const OnboardingProvider = ({scrollView, content, children}: Props) => {
  const isFocused = useIsScreenFocused();
  const {state} = useSignal(publicState);
  const targets = useRef(new Map<StepName, Target>());
  const [current, setCurrent] = useState<StepName | null>(null);
  const shouldShowTour = isFocused && !isOnboardingWasShowFromState(state, feature);
  const canShowTour = shouldShowTour && state?.data.onboardingsMap[screenName]?.[feature]?.isShow === true;

  const end = useCallback(() => {
    setCurrent(null);
    featureOnboarding.dispatch(msgs.trackOnboardingClosed({feature, screenName}));
  }, []);

  const isStepRendered = useCallback((step: StepName) => Boolean(targets.current.get(step)?.current), []);

  const show = useCallback(
    (step: StepName) => {
      const target = targets.current.get(step)?.current;
      const page = content.current;
      if (target && page) {
        const middle = Dimensions.get('window').height / 3;
        const y = target.getBoundingClientRect().top - page.getBoundingClientRect().top - middle;
        scrollView.current?.scrollTo({y: Math.max(0, y), animated: true});
      }
      setCurrent(step);
    },
    [scrollView, content],
  );

  // Parts of the profile render one after another. After this delay they have their final positions.
  useEffect(() => {
    if (!shouldShowTour) return undefined;
    const timer = setTimeout(
      () => featureOnboarding.dispatch(msgs.requestToShow({feature, screenName, priority: 2})),
      ONBOARDING_SHOW_TIMEOUT,
    );
    return () => {
      clearTimeout(timer);
      featureOnboarding.dispatch(msgs.removeOnboarding({feature, screenName}));
    };
  }, [shouldShowTour]);

  useEffect(() => {
    const first = canShowTour && findNextStep(null, isStepRendered);
    if (first) show(first);
  }, [canShowTour, isStepRendered, show]);

  // If the customer opens another screen, the tour starts again when they come back.
  useEffect(() => {
    if (!isFocused && current) end();
  }, [isFocused, current, end]);

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const isLast = current !== null && findNextStep(current, isStepRendered) === undefined;
  const tour = useMemo(
    (): Tour => ({
      current,
      isLast,
      registerRef: (step, target) => {
        targets.current.set(step, target);
        return () => void targets.current.delete(step);
      },
      onHintShown: () => {
        if (isLast) featureOnboarding.dispatch(msgs.trackOnboardingViewed({feature, screenName}));
      },
      finish: step => {
        // One press can fire this twice.
        if (step !== current) return;
        const next = findNextStep(step, isStepRendered);
        if (!next) return end();
        setCurrent(null);
        timer.current = setTimeout(() => show(next), ONBOARDING_SHOW_TIMEOUT);
      },
    }),
    [current, isLast, isStepRendered, end, show],
  );

  return <OnboardingContext value={tour}>{children}</OnboardingContext>;
};
