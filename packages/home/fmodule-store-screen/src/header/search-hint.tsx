import {OnboardingContent} from '@lmco/dsgn-sstm/views';
import {EFeatureOnboarding} from '@lmco/smodule-feature-onboarding';
import {Onboarding} from '@lmco/smodule-feature-onboarding/views';
import {t} from './texts';

/** Explains that the search covers all stores at once. */
export const SearchHint = () => (
  <Onboarding
    feature={EFeatureOnboarding.SEARCH_MULTIRETAIL}
    priority={0}
    positionPopup="bottom"
    popup={<OnboardingContent title={t('searchHint.title')} description={t('searchHint.description')} />}
  />
);
