import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import type {CompositeGoalChild} from '@lmco/fmodule-goals';
import {getRewardText, isPromoReward, VEKTO_MARKER} from '@lmco/fmodule-goals';
import {Progress} from '@lmco/fmodule-goals/views';
import {VaraZizirLabel} from '@lmco/fmodule-olva-loyalty-balance/views';
import {View} from 'react-native';
import {t} from '../texts';
import {DottedRow} from './dotted-row';
import {PrizePill} from './prize-pill';

type Props = {
  readonly child: CompositeGoalChild;
  /** The step that the customer can take now. */
  readonly isCurrentStep: boolean;
  readonly isDisabled: boolean;
  readonly onCopy: (promoCode: string) => void;
};

export const CompositeGoalChildComponent = ({child, isCurrentStep, isDisabled, onCopy}: Props) => {
  const {styles} = useStyles(stylesheet, {isDisabled});
  const {id, step, title, state, progress, reward} = child;
  const isPromo = isPromoReward(reward);
  return (
    <View style={styles.card} testID={`GoalStep.${step}`}>
      <View style={styles.row}>
        <Typography.BodyS style={styles.quiet}>
          {t('compositeGoalChild.step', {value: step})}
        </Typography.BodyS>
        {isPromo ? (
          <Typography.BodySBold style={state === 'COMPLETED' ? undefined : styles.quiet}>
            {getRewardText(reward)}
          </Typography.BodySBold>
        ) : (
          <VaraZizirLabel
            isActive={state === 'COMPLETED'}
            label={`+${reward.value.replace(VEKTO_MARKER, '')}`}
          />
        )}
      </View>
      <Typography.BodyMBold>{title}</Typography.BodyMBold>
      <Progress progress={progress} variantId={id} isThin />
      {isPromo && state === 'COMPLETED' ? <PrizePill reward={reward} onCopy={onCopy} /> : null}
      <DottedRow
        isSmall
        texts={[
          state === 'COMPLETED'
            ? t('compositeGoalChild.completedStep', {value: step})
            : progress.description || undefined,
          isCurrentStep ? t('compositeGoalChild.stepToGoal') : undefined,
          isPromo ? t('compositeGoalChild.promocodeUseCount') : undefined,
        ]}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  card: {
    gap: paddings.x4,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    borderWidth: 1,
    borderColor: colors.surface.surfaceSolidTertiary,
    variants: {isDisabled: {true: {opacity: 0.48}, false: {}}},
  },
  row: {...components.rowAISB, gap: paddings.x4},
  quiet: {color: colors.text.textSecondary},
}));
