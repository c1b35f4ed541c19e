import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {ELoyaltyIds} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {Seen} from '@lmco/utils-views/views';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import {getButtonType, getMaxAmount} from '../state';
import {t} from '../texts';

const MODULE_FLAGS = {loyaltyId: ELoyaltyIds.olvaLoyalty};

const TITLES_BY_TYPE = {
  button: 'olvaLoyaltyCheckoutButton.title',
  failed: 'olvaLoyaltyCheckoutButton.failed',
  join: 'olvaLoyaltyCheckoutButton.join',
} as const;

const BonusIcon = () => {
  const {theme} = useStyles(stylesheet);
  return <Icon name={IconNames.paymentVekto24} color={theme.colors.text.textAccentVekto} />;
};

/** The skeleton that is shown until the limits are known. */
const LimitsSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row} testID="CheckoutBonusesSkeleton">
      <BonusIcon />
      <View style={styles.texts}>
        <Skeleton padding={0}>
          <Rectangle height={16} borderRadius={8} />
        </Skeleton>
      </View>
    </View>
  );
};

/** Replaces the button while bonuses can't be spent. */
const IncidentSpendBonusesButton = ({text}: {readonly text: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row} accessible testID="CheckoutBonusesIncident">
      <BonusIcon />
      <View style={styles.texts}>
        <Typography.BodyM numberOfLines={1}>{t('olvaLoyaltyModal.slider')}</Typography.BodyM>
        <Typography.BodyS style={styles.quiet}>{text}</Typography.BodyS>
      </View>
    </View>
  );
};

type Props = {
  /** Called with `true` if the customer could pay with bonuses but doesn't. */
  readonly onAvailabilityChange: (isOffered: boolean) => void;
};

/**
 * Shows how many bonuses pay for the order, and opens the sheet to change that. This is the only place where
 * bonuses are spent.
 */
export const OlvaLoyaltyCheckoutButton = memo(({onAvailabilityChange}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnWithToRoute(moduleDefinition, undefined, MODULE_FLAGS);
  const {data} = state;
  const buttonType = getButtonType(state);
  const isShown = buttonType === 'button';
  const applied = data.appliedBonuses ?? 0;
  const isOffered = isShown && applied === 0 && getMaxAmount(data) > 0;
  useEffect(() => onAvailabilityChange(isOffered), [isOffered, onAvailabilityChange]);
  if (buttonType === 'none') return null;
  if (buttonType === 'skeleton') return <LimitsSkeleton />;
  if (buttonType === 'incident') return <IncidentSpendBonusesButton text={data.refusalText ?? ''} />;
  const title =
    isShown && applied > 0
      ? t('olvaLoyaltyCheckoutButton.applied', {count: applied})
      : t(TITLES_BY_TYPE[buttonType]);
  return (
    <PressArea
      onPress={() => dispatch(buttonType === 'failed' ? msgs.refreshPressed() : msgs.buttonPressed())}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
      testID="CheckoutBonuses"
    >
      <BonusIcon />
      <Seen style={styles.texts} contentKey={isShown} onSeen={() => dispatch(msgs.buttonViewed())}>
        <Typography.BodyM numberOfLines={2}>{title}</Typography.BodyM>
        {isShown && data.incidentTexts ? (
          <Typography.BodyS style={styles.quiet}>{data.incidentTexts.text}</Typography.BodyS>
        ) : null}
      </Seen>
      {buttonType === 'failed' ? (
        <Typography.BodyM style={styles.quiet}>{t('refresh')}</Typography.BodyM>
      ) : (
        <>
          {isOffered ? (
            <Typography.BodyM style={styles.quiet}>
              {t('olvaLoyaltyCheckoutButton.upTo', {amount: getMaxAmount(data)})}
            </Typography.BodyM>
          ) : null}
          <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
        </>
      )}
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  row: {
    ...components.rowAI,
    gap: paddings.x6,
    minHeight: 48,
    paddingHorizontal: paddings.x6,
    paddingVertical: paddings.x4,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.6},
  texts: {flex: 1},
  quiet: {color: colors.text.textSecondary},
}));
