import {EFeatureOnboarding} from '@lmco/smodule-feature-onboarding';
import {Onboarding} from '@lmco/smodule-feature-onboarding/views';
import {type ReactNode, type RefObject, useRef} from 'react';
import type {View} from 'react-native';
import {OnboardingContent} from './onboarding-content';

type Props = {readonly children: (target: {readonly ref: RefObject<View | null>}) => ReactNode};

/** Introduces the tile that opens more categories when it is visible for the first time. */
export const JobsOnboarding = ({children}: Props) => {
  const hint = useRef<{requestToClose(): void}>(null);
  return (
    <Onboarding
      ref={hint}
      feature={EFeatureOnboarding.MORE_BTN_JOBS}
      priority={1}
      positionPopup="bottom"
      popup={<OnboardingContent onButtonPress={() => hint.current?.requestToClose()} />}
    >
      {children}
    </Onboarding>
  );
};
