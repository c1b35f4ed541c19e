import {OnboardingContent} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

/** Text of the hint that introduces the redesigned row. */
export const RedesignWidgetsOnboardingContent = () => (
  <OnboardingContent title={t('onBoarding.title')} description={t('onBoarding.description')} />
);
