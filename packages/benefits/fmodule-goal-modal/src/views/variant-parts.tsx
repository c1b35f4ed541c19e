import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ChoiceTile, LockWhileSaving, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {GoalVariant, PlainGoal} from '@lmco/fmodule-goals';
import {getPromoCode, getRewardText, isPromoReward} from '@lmco/fmodule-goals';
import {TextWithVektoIcon} from '@lmco/fmodule-olva-loyalty-balance/views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';
import {GoalButtons} from './goal-buttons';
import {PrizePill} from './prize-pill';

export type VariantProps = {
  readonly goal: PlainGoal;
  readonly variantId: string;
  readonly isSelecting: boolean;
  readonly dispatch: (message: Msg) => void;
};

export const findVariant = ({goal, variantId}: VariantProps): GoalVariant =>
  goal.variants.find(({id}) => id === variantId) ?? goal.variants[0]!;

const hasPromoCode = ({state, reward}: GoalVariant): boolean =>
  state === 'COMPLETED' && getPromoCode(reward) !== undefined;

/** Returns the notes for the variant's state: which purchases count, or when the reward comes. */
export const selectNotes = (goal: PlainGoal, variant: GoalVariant): readonly string[] => {
  if (variant.state === 'FAILED' || hasPromoCode(variant)) return [];
  if (variant.state !== 'COMPLETED') return goal.notes;
  return [t(isPromoReward(variant.reward) ? 'notes.promoReward' : 'notes.reward')];
};

/** Lets the customer choose one of several variants. */
export const VariantChoice = ({goal, variantId, isSelecting, dispatch}: VariantProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <>
      <View style={styles.head}>
        <Typography.H4Bold accessibilityRole="header">{t('multivariantTitle')}</Typography.H4Bold>
        <Typography.BodyM style={styles.quiet}>{t('description').trim()}</Typography.BodyM>
      </View>
      <LockWhileSaving isSaving={isSelecting}>
        <View style={styles.variants} role="radiogroup" aria-label={t('multivariantTitle')}>
          {goal.variants.map(({id, title, logo, reward}) => (
            <ChoiceTile
              key={id}
              isChosen={id === variantId}
              accessibilityLabel={`${title}. ${getRewardText(reward)}`}
              onPress={() => dispatch(msgs.showVariant(id))}
              testID={`GoalVariant.${id}`}
            >
              <View style={styles.variant}>
                <ShopEmblem uri={logo} size={48} />
                <View style={styles.variantTexts}>
                  <Typography.BodyMBold>{title}</Typography.BodyMBold>
                  <TextWithVektoIcon
                    text={isPromoReward(reward) ? getRewardText(reward) : `+${reward.value}`}
                    textStyle={isPromoReward(reward) ? styles.promo : styles.reward}
                    iconColor={theme.colors.text.textAccentVekto}
                  />
                </View>
              </View>
            </ChoiceTile>
          ))}
        </View>
      </LockWhileSaving>
    </>
  );
};

/** The promo code, if it has been issued, and the buttons of the goal. */
export const VariantActions = (props: VariantProps) => {
  const {isSelecting, dispatch} = props;
  const variant = findVariant(props);
  return (
    <>
      {hasPromoCode(variant) ? (
        <PrizePill reward={variant.reward} onCopy={code => dispatch(msgs.copyPromocodePress(code))} />
      ) : null}
      <GoalButtons
        state={variant.state}
        isSelecting={isSelecting}
        onSelect={() => dispatch(msgs.selectGoal())}
        onClose={() => dispatch(msgs.close())}
        onAllGoalsPress={() => dispatch(msgs.toAllGoalsClicked())}
      />
    </>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, typography}) => ({
  head: {gap: paddings.x3, paddingRight: 48},
  quiet: {color: colors.text.textSecondary},
  variants: {gap: paddings.x4},
  variant: {...components.rowAI, gap: paddings.x6},
  variantTexts: {flex: 1, gap: paddings.x1},
  promo: typography.BodySBold,
  // This colour is only for bonuses.
  reward: {...typography.BodySBold, color: colors.text.textAccentVekto},
}));
