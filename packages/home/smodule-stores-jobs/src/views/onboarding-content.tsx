import {OnboardingContent as HintContent} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

const TITLE = {text: t('onBoarding.button'), style: 'semibold'} as const;

/** Text of the hint that introduces the categories. */
export const OnboardingContent = ({onButtonPress}: {readonly onButtonPress: () => void}) => (
  <HintContent
    title={t('onBoarding.title')}
    description={t('onBoarding.description').replaceAll('\n', ' ')}
    buttonProps={{size: 'm', buttonStyle: 'secondary', title: TITLE, onPress: onButtonPress}}
    prefixTestID="Jobs"
  />
);
