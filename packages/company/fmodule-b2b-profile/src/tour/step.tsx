import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, HintCard, Illustration, Typography, useHintAnnounce} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {useOnboardingContext} from './provider';
import type {StepName} from './steps';
import {ONBOARDING_POSITIONS, STEP_PICTURES} from './steps';

type Props = PropsWithChildren<{readonly step: StepName}>;

/** A part of the profile that the tour explains. */
export const B2bProfileOnboarding = ({step, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  const target = useRef<View>(null);
  const {current, isLast, registerRef, onHintShown, finish} = useOnboardingContext();
  const register = useRef(registerRef);
  useEffect(() => register.current(step, target), [step]);
  const close = () => finish(step);
  useHintAnnounce(current === step ? `${t(`tour.${step}.title`)}\n${t(`tour.${step}.text`)}` : undefined);
  return (
    <View ref={target} collapsable={false}>
      {children}
      {current === step ? (
        <HintCard
          anchor={target}
          position={ONBOARDING_POSITIONS[step]}
          onShown={onHintShown}
          onClose={close}
          testID={`B2BProfileTour-${step}`}
        >
          <View style={styles.row}>
            <View style={styles.texts}>
              <Typography.H5Bold>{t(`tour.${step}.title`)}</Typography.H5Bold>
              <Typography.BodyM style={styles.text}>{t(`tour.${step}.text`)}</Typography.BodyM>
            </View>
            <Illustration source={STEP_PICTURES[step]} width={64} height={64} preserveAspectRatio />
          </View>
          <ButtonDefault
            size="m"
            buttonStyle="secondary"
            title={t(isLast ? 'tour.end' : 'tour.next')}
            onPress={close}
            prefixTestID="B2BProfileTourNext"
          />
        </HintCard>
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.row, gap: paddings.x4, marginBottom: paddings.x6},
  texts: {flex: 1, gap: paddings.x2},
  text: {color: colors.text.textSecondary},
}));
