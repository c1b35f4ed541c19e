import {EIllustrations} from '@lmco/dsgn-sstm';
import {Illustration, OnboardingContent} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

const spaceAbove = {paddingTop: 16};

export const HereIComeOnboarding = () => (
  <OnboardingContent
    headerContent={<Illustration source={EIllustrations.Illustration1miniShop} width={80} height={80} />}
    title={t('onboarding.title')}
    description={t('onboarding.description')}
    extraContainerStyle={spaceAbove}
    prefixTestID="HereIComeOnboarding"
  />
);
