import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal, useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {ELoyaltyIds} from '@lmco/core-utils';
import {createStyleSheet, IconNames, IllustrationsNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, OnboardingContent, PressArea, Tooltip, Typography} from '@lmco/dsgn-sstm/views';
import {EFeatureOnboarding} from '@lmco/smodule-feature-onboarding';
import {Onboarding} from '@lmco/smodule-feature-onboarding/views';
import type {Loyalty} from '@lmco/smodule-loyalties';
import {selectInformingByIdFromLoyaltyState, selectLoyaltyStateByIdFromEnv} from '@lmco/smodule-loyalties';
import {NumberFormatter} from '@lmco/utils-formatters';
import {useReloadOnReturn} from '@lmco/utils-views/views';
import type {Ref} from 'react';
import {useState} from 'react';
import {View} from 'react-native';
import {moduleDefinition, msgs} from '../button';
import {t} from '../texts';
import {BALANCE_BUTTON_WIDTH} from './measures';

export type BalanceButtonProps = {readonly height: number; readonly onPress: () => void};

type Props = BalanceButtonProps & {readonly targetRef?: Ref<View>; readonly closeOnboarding: () => void};

const currentLoyalty = createMemo(() =>
  selectLoyaltyStateByIdFromEnv(ELoyaltyIds.olvaLoyalty, stateProvider),
);

/** Returns the balance of a member, or `null` for other customers. */
const selectOlvaLoyaltyBalance = (loyalty: Loyalty | null): number | null =>
  loyalty?.status === 'registered' ? loyalty.balance : null;

const OlvaLoyaltyBalanceButton = ({height, onPress, targetRef, closeOnboarding}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {state: loyalty} = useSignal(currentLoyalty);
  const balance = selectOlvaLoyaltyBalance(loyalty);
  // Without bonuses, the customer doesn't need to know about an incident.
  const incident =
    balance === null ? undefined : selectInformingByIdFromLoyaltyState(loyalty, 'balanceMain')?.tooltip;
  const [shownIncident, setShownIncident] = useState<string>();
  const [isIncidentShown, setIsIncidentShown] = useState(false);
  const hasNewIncident = incident !== undefined && incident !== shownIncident;
  const [, dispatch] = useSpawnWithToRoute(moduleDefinition);
  useReloadOnReturn(() => dispatch(msgs.reload()));
  const press = () => {
    closeOnboarding();
    if (!hasNewIncident) return onPress();
    setShownIncident(incident);
    setIsIncidentShown(true);
  };
  return (
    <Tooltip
      text={incident ?? ''}
      isShow={isIncidentShown && incident !== undefined}
      isBrief
      onClose={() => setIsIncidentShown(false)}
    >
      <PressArea
        ref={targetRef}
        drawnHeight={height}
        onPress={press}
        aria-label={balance ? t('accessibility.varaZizirBalance', {count: balance}) : t('title')}
        accessibilityHint={incident}
        style={({pressed}) => [styles.pill, {minHeight: height}, pressed && styles.pressed]}
        testID="OlvaLoyaltyBalanceButton"
      >
        <View>
          <Icon name={IconNames.paymentVekto24} size={18} color={theme.colors.text.textAccentVekto} />
          {hasNewIncident ? <View style={styles.mark} testID="BalanceNews" /> : null}
        </View>
        <Typography.BodySBold numberOfLines={1}>
          {balance ? NumberFormatter.format(balance) : t('button.title')}
        </Typography.BodySBold>
      </PressArea>
    </Tooltip>
  );
};

const OlvaLoyaltyOnboardingContent = () => (
  <OnboardingContent
    title={t('featureOnboarding.title')}
    imageSource={IllustrationsNames.IllustrationReferralGirlWithCoins}
  />
);

/**
 * The button with a member's balance, which opens everything about bonuses. An onboarding popup introduces it
 * the first time. During an incident of the programme it has a mark, until a press has shown what is wrong.
 */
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
    // Aligned to the left, so that the icon doesn't move when the number replaces the word.
    ...components.rowAI,
    minWidth: BALANCE_BUTTON_WIDTH,
    gap: paddings.x3,
    paddingLeft: paddings.x4,
    paddingRight: paddings.x6,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.7},
  mark: {
    position: 'absolute',
    top: -2,
    right: -2,
    width: 9,
    height: 9,
    borderWidth: 1.5,
    borderRadius: 5,
    borderColor: colors.surface.surfaceSolidSecondary,
    backgroundColor: colors.surface.surfaceAccentBlue,
  },
}));
