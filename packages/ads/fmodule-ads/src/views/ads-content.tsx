import {useSpawnedModule} from '@lmco/core-runtime/views';
import {shallowEqual} from '@lmco/core-utils';
import {ClosedPlace} from '@lmco/smodule-navigation/views';
import {type ReactNode, useCallback, useRef} from 'react';
import {useWindowDimensions} from 'react-native';
import type {AdsModuleProps} from '../ads-module';
import {getAdsComponentHeight} from '../height';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {Content, State} from '../state';
import {hasContent, selector} from '../state';
import {VisibilityDetector} from '../visibility-detector';
import {AnimatedHeightWrapper} from './animated-height-wrapper';
import {AdsBannersCarousel} from './banners-carousel';
import {BigBannersCarousel} from './big-banners-carousel';
import type {ContentProps} from './content-props';
import {HeroBannerCarousel} from './hero-banner-carousel';
import {OnboardingContent} from './onboarding-content';
import {PromoBlockCarousel} from './promo-block-carousel';
import {useActions} from './use-actions';
import {VideoContent} from './video-content';

type ContentViewProps = Omit<ContentProps<never>, 'content'>;

const renderContent = (
  content: Exclude<Content, {readonly contentType: 'onboarding'}>,
  props: ContentViewProps,
): ReactNode => {
  switch (content.contentType) {
    case 'banners':
      return <AdsBannersCarousel content={content} {...props} />;
    case 'big-banners':
      return <BigBannersCarousel content={content} {...props} />;
    case 'hero-banner':
      return <HeroBannerCarousel content={content} {...props} />;
    case 'promo-block':
      return <PromoBlockCarousel content={content} {...props} />;
    case 'video':
      return <VideoContent content={content} {...props} />;
  }
};

type VisibleAds = {
  readonly content: Content;
  readonly height: number;
  readonly isAutoScrollEnabled: boolean;
  readonly isOpen: boolean;
};

/** Selects only what is drawn, so that counting impressions doesn't cause a re-render. */
const useVisibleAds = (instanceID: string) => {
  const last = useRef<VisibleAds>(undefined);
  return useSpawnedModule<State, Msg, VisibleAds | undefined>(instanceID, state => {
    if (!state || !hasContent(state)) return undefined;
    const shown: VisibleAds = {
      isOpen: state.data.isOpen,
      content: state.data.content,
      height: getAdsComponentHeight(state),
      isAutoScrollEnabled: selector(state).isAutoScrollEnabled,
    };
    if (!last.current || !shallowEqual(last.current, shown)) last.current = shown;
    return last.current;
  });
};

type Props = AdsModuleProps & {
  /** Whether the ads were there before the content around them. */
  readonly wasLoadedFirst: boolean;
};

export const AdsContent = (props: Props) => {
  const {
    instanceID,
    scrollY,
    wasLoadedFirst,
    opensOnlyOffScreen = false,
    style,
    testID,
    animated = !opensOnlyOffScreen,
  } = props;
  // Re-renders when the window changes, because the height depends on its width.
  useWindowDimensions();
  const [shown, dispatch] = useVisibleAds(instanceID);
  const actions = useActions(dispatch);
  const reportVisibility = useCallback(
    (isOnScreen: boolean) => dispatch(msgs.isOnScreenChanged(isOnScreen)),
    [dispatch],
  );
  const open = useCallback(() => dispatch(msgs.adSpaceOpened()), [dispatch]);
  if (!shown) return null;
  if (opensOnlyOffScreen && !shown.isOpen)
    return <ClosedPlace isContentBelowPending={wasLoadedFirst} scrollY={scrollY} onOpen={open} />;
  const {content, height, isAutoScrollEnabled} = shown;
  if (content.contentType === 'onboarding')
    return <OnboardingContent items={content.items} dispatch={dispatch} testID={testID} />;
  return (
    <VisibilityDetector callback={reportVisibility}>
      <AnimatedHeightWrapper height={height} isAnimated={animated} style={style}>
        {renderContent(content, {actions, isAutoScrollEnabled, testID})}
      </AnimatedHeightWrapper>
    </VisibilityDetector>
  );
};
