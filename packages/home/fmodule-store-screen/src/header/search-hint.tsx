import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {OnboardingContent} from '@lmco/dsgn-sstm/views';
import {EFeatureOnboarding} from '@lmco/smodule-feature-onboarding';
import {Onboarding} from '@lmco/smodule-feature-onboarding/views';
import type {Ref} from 'react';
import {View} from 'react-native';
import {t} from './texts';

/** Lies over the field: that needn't be drawn anew when the hint comes. */
const Target = ({targetRef}: {readonly targetRef: Ref<View>}) => {
  const {styles} = useStyles(stylesheet);
  return <View ref={targetRef} collapsable={false} style={styles.target} />;
};
const renderTarget = ({ref}: {readonly ref: Ref<View>}) => <Target targetRef={ref} />;

/** Tells that the search looks through all shops at once. */
export const SearchHint = () => (
  <Onboarding
    feature={EFeatureOnboarding.SEARCH_MULTIRETAIL}
    priority={0}
    positionPopup="bottom"
    popup={<OnboardingContent title={t('searchHint.title')} description={t('searchHint.description')} />}
  >
    {renderTarget}
  </Onboarding>
);

const stylesheet = createStyleSheet(() => ({
  target: {position: 'absolute', inset: 0, pointerEvents: 'none'},
}));
