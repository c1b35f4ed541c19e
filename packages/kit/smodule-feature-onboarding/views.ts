import type {ReactNode, Ref} from 'react';
import type {View} from 'react-native';
import type {FeatureOnboarding} from './index';

type Props = {
  readonly feature: FeatureOnboarding;
  /** Of the hints of a screen the highest shows. */
  readonly priority: number;
  readonly positionPopup: 'top' | 'bottom';
  readonly shouldShowCloseBtn?: boolean;
  /** What the hint says. */
  readonly popup: ReactNode;
  /** Draws what the hint points at. */
  readonly children: (
    target: {readonly ref?: Ref<View>},
    hint: {readonly requestClose: () => void},
  ) => ReactNode;
};

const ignore = () => {};

// Awaits its feature: smodule-feature-onboarding itself. Until then no hint shows, only what it would point at.
export const Onboarding = ({children}: Props): ReactNode => children({}, {requestClose: ignore});
