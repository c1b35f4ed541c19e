import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {HintCard} from '@lmco/dsgn-sstm/views';
import {service} from '@lmco/smodule-navigation';
import {useFocusedEffect} from '@lmco/utils-views/views';
import type {ReactNode, Ref, RefObject} from 'react';
import {useCallback, useEffect, useImperativeHandle, useMemo, useRef, useState} from 'react';
import {Dimensions, View, type ViewStyle} from 'react-native';
import type {FeatureOnboarding} from '../features';
import {featureOnboarding} from '../ids';
import type {HintPriority} from '../messages';
import {featureOnboardingMsgs as msgs} from '../messages';
import type {FeatureOnboardingState} from '../state';
import {isOnboardingWasShowFromState, isShowOnboardingFromStateByScreenAndId} from '../state';

const DETECT_VIEW_ON_SCREEN_DELAY = 500;
const CHECK_MEASURE_DELAY = 100;

type Props = {
  readonly feature: FeatureOnboarding;
  /** Each screen shows its hint with the highest priority. */
  readonly priority: HintPriority;
  readonly positionPopup: 'top' | 'bottom';
  readonly shouldShowCloseBtn?: boolean;
  /** The content of the hint. */
  readonly popup: ReactNode;
  readonly ref?: Ref<{requestToClose(): void}>;
  /**
   * Renders the element that the hint points at. By default that is the view that contains this component, so
   * a hint can be added to a button later. Wrapping a button while it is pressed would remount it and lose
   * the press.
   */
  readonly children?: (
    target: {readonly ref: RefObject<View | null>},
    hint: {readonly requestClose: () => void},
  ) => ReactNode;
};

const parentArea: ViewStyle = {position: 'absolute', inset: 0, pointerEvents: 'none'};
const renderParentArea: Props['children'] = ({ref}) => (
  <View ref={ref} collapsable={false} style={parentArea} />
);

const publicState = createMemo(() => featureOnboarding.read(stateProvider));

const measure = (target: RefObject<View | null>) => {
  const box = target.current?.getBoundingClientRect();
  if (!box || box.width === 0) return undefined;
  const {width, height} = Dimensions.get('window');
  const [x, y] = [box.left + box.width / 2, box.top + box.height / 2];
  const isSeen = box.top >= 0 && y < height && x > 0 && x < width;
  return isSeen ? `${box.left} ${box.top}` : undefined;
};

/** Returns the name of the screen once the target is visible and no longer moves. */
const useScreenWithTarget = (target: RefObject<View | null>, isWanted: boolean): string | undefined => {
  const [screenName, setScreenName] = useState<string>();
  useFocusedEffect(() => {
    if (!isWanted) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const waitUntilStill = (before?: string) => {
      const place = measure(target);
      if (place !== undefined && place === before) setScreenName(service.ref.getCurrentRoute()?.name);
      else
        timer = setTimeout(waitUntilStill, place ? CHECK_MEASURE_DELAY : DETECT_VIEW_ON_SCREEN_DELAY, place);
    };
    timer = setTimeout(waitUntilStill, DETECT_VIEW_ON_SCREEN_DELAY);
    return () => {
      clearTimeout(timer);
      setScreenName(undefined);
    };
  }, [target, isWanted]);
  return screenName;
};

/** Whether the hint is visible now. A visible hint already counts as seen, but must stay. */
const isHintVisible = (state: FeatureOnboardingState | undefined, feature: FeatureOnboarding): boolean =>
  Object.values(state?.data.onboardingsMap ?? {}).some(entries => entries[feature]?.isShow);

/** Shows a hint about a part of the screen, once, when no other hint, dialog or sheet wants to open. */
export const Onboarding = (props: Props): ReactNode => {
  const {feature, priority, positionPopup, shouldShowCloseBtn = false, popup, ref} = props;
  const {children = renderParentArea} = props;
  const target = useRef<View>(null);
  const {state} = useSignal(publicState);
  const isWanted = isHintVisible(state, feature) || !isOnboardingWasShowFromState(state, feature);
  const screenName = useScreenWithTarget(target, isWanted);

  useEffect(() => {
    if (!screenName) return undefined;
    featureOnboarding.dispatch(msgs.requestToShow({feature, screenName, priority}));
    return () => featureOnboarding.dispatch(msgs.removeOnboarding({feature, screenName}));
  }, [feature, screenName, priority]);

  const isShown =
    screenName !== undefined && isShowOnboardingFromStateByScreenAndId(state, screenName, feature);

  const close = useRef(() => {});
  close.current = () => {
    if (isShown) featureOnboarding.dispatch(msgs.trackOnboardingClosed({feature, screenName}));
  };
  const requestClose = useCallback(() => close.current(), []);
  useImperativeHandle(ref, () => ({requestToClose: requestClose}), [requestClose]);
  // Memoized so that it isn't rendered again each time a hint opens or closes.
  const content = useMemo(() => children({ref: target}, {requestClose}), [children, requestClose]);

  return (
    <>
      {content}
      {isShown && (
        <HintCard
          anchor={target}
          position={positionPopup}
          shouldShowCloseBtn={shouldShowCloseBtn}
          isBrief={!shouldShowCloseBtn}
          onShown={() => featureOnboarding.dispatch(msgs.trackOnboardingViewed({feature, screenName}))}
          onClose={requestClose}
          testID="Onboarding"
        >
          {popup}
        </HintCard>
      )}
    </>
  );
};
