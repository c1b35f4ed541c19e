import {StoriesPager} from '@lmco/fmodule-inappstories/views';
import type {OnboardingItem} from '../items';
import type {Msg} from '../messages';
import {msgs} from '../messages';

type Props = {
  readonly items: readonly OnboardingItem[];
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string | undefined;
};

/** Full-screen slides, one after another. */
export const OnboardingContent = ({items, dispatch, testID}: Props) => {
  const makeHandler = (make: (named: {readonly id: string}) => Msg) => (index: number) => {
    const item = items[index];
    if (item) dispatch(make({id: item.id}));
  };
  return (
    <StoriesPager
      slides={items}
      onSlideChange={makeHandler(msgs.onboardingBannerViewed)}
      onButtonPress={makeHandler(msgs.onboardingBannerClicked)}
      onMarkerPress={makeHandler(msgs.markerClicked)}
      onClose={() => dispatch(msgs.closeOnboarding())}
      testID={testID}
    />
  );
};
