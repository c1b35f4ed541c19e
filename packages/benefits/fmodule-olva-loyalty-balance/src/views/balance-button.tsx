import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {ELoyaltyIds} from '@lmco/core-utils';
import {createStyleSheet, IconNames, IllustrationsNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, OnboardingContent, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {EFeatureOnboarding} from '@lmco/smodule-feature-onboarding';
import {Onboarding} from '@lmco/smodule-feature-onboarding/views';
import {selectLoyaltyStateByIdFromEnv} from '@lmco/smodule-loyalties';
import {NumberFormatter} from '@lmco/utils-formatters';
import type {Ref} from 'react';
import type {View} from 'react-native';
import {t} from '../texts';
import {BALANCE_BUTTON_WIDTH} from './measures';

export type BalanceButtonProps = {readonly height: number; readonly onPress: () => void};

type Props = BalanceButtonProps & {readonly targetRef?: Ref<View>; readonly closeOnboarding: () => void};

/** Of members alone. */
export const selectOlvaLoyaltyBalance = (provider = stateProvider): number | null => {
  const loyalty = selectLoyaltyStateByIdFromEnv(ELoyaltyIds.olvaLoyalty, provider);
  return loyalty?.status === 'registered' ? loyalty.balance : null;
};

const balanceNow = createMemo(() => selectOlvaLoyaltyBalance());

const OlvaLoyaltyBalanceButton = ({height, onPress, targetRef, closeOnboarding}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {state: balance} = useSignal(balanceNow);
  return (
    <PressArea
      ref={targetRef}
      drawnHeight={height}
      onPress={() => {
        closeOnboarding();
        onPress();
      }}
      aria-label={balance ? t('accessibility.varaZizirBalance', {count: balance}) : t('title')}
      style={({pressed}) => [styles.pill, {minHeight: height}, pressed && styles.pressed]}
      testID="OlvaLoyaltyBalanceButton"
    >
      <Icon name={IconNames.paymentVekto24} size={18} color={theme.colors.text.textAccentVekto} />
      <Typography.BodySBold numberOfLines={1}>
        {balance ? NumberFormatter.format(balance) : t('button.title')}
      </Typography.BodySBold>
    </PressArea>
  );
};

const OlvaLoyaltyOnboardingContent = () => (
  <OnboardingContent
    title={t('featureOnboarding.title')}
    imageSource={IllustrationsNames.IllustrationReferralGirlWithCoins}
  />
);

/** How many bonuses a member has. It leads to all that is about them, and is introduced as such the first time. */
export const OlvaLoyaltyBalanceButtonWithOnboarding = (props: BalanceButtonProps) => (
  <Onboarding
    feature={EFeatureOnboarding.OV_LOYALTY}
    priority="ACTION"
    positionPopup="bottom"
    shouldShowCloseBtn
    popup={<OlvaLoyaltyOnboardingContent />}
  >
    {({ref}, {requestClose}) => (
      <OlvaLoyaltyBalanceButton {...props} targetRef={ref} closeOnboarding={requestClose} />
    )}
  </Onboarding>
);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  pill: {
    ...components.rowAI,
    justifyContent: 'center',
    minWidth: BALANCE_BUTTON_WIDTH,
    gap: paddings.x3,
    paddingLeft: paddings.x4,
    paddingRight: paddings.x6,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.7},
}));
