import {OnboardingContent} from '@lmco/dsgn-sstm/views';
import {EFeatureOnboarding} from '@lmco/smodule-feature-onboarding';
import {Onboarding} from '@lmco/smodule-feature-onboarding/views';
import {t} from '../texts';

/** A tooltip about the bell, for customers who haven't seen it yet. */
export const BellHint = () => (
  <Onboarding
    feature={EFeatureOnboarding.NOTIFICATION_BELL}
    priority={1}
    positionPopup="bottom"
    popup={<OnboardingContent title={t('onboarding.title')} description={t('onboarding.description')} />}
  />
);
