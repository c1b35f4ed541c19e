import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {GoalReward} from '@lmco/fmodule-goals';
import {getPromoCode, getRewardText, isPromoReward} from '@lmco/fmodule-goals';
import {TextWithVektoIcon} from '@lmco/fmodule-olva-loyalty-balance/views';
import {View} from 'react-native';

const PROMOCODE_CONTAINER_MIN_HEIGHT = 40;

type Props = {
  readonly reward: GoalReward;
  /** For a step that has just been completed. */
  readonly isLarge?: boolean;
  readonly onCopy: (promoCode: string) => void;
};

/** The reward. A promo code that has been issued can be copied with a press. */
export const PrizePill = ({reward, isLarge = false, onCopy}: Props) => {
  const {styles, theme} = useStyles(stylesheet, {isLarge});
  const promoCode = getPromoCode(reward);
  if (promoCode)
    return (
      <PressArea
        onPress={() => onCopy(promoCode)}
        style={({pressed}) => [styles.pill, pressed && styles.pressed]}
        testID="GoalPromoCode"
      >
        <Typography.BodyL style={styles.text}>{getRewardText(reward)}</Typography.BodyL>
        <Icon name={IconNames.generalCopy24} color={theme.colors.text.textTertiary} />
      </PressArea>
    );
  return (
    <View style={styles.pill}>
      {isPromoReward(reward) ? (
        <Typography.BodyL style={styles.text}>{getRewardText(reward)}</Typography.BodyL>
      ) : (
        <TextWithVektoIcon
          text={reward.value}
          textStyle={styles.bonuses}
          iconColor={theme.colors.text.textAccentVekto}
        />
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings, typography}) => ({
  pill: {
    ...components.rowAI,
    justifyContent: 'center',
    gap: paddings.x4,
    width: '100%',
    paddingVertical: paddings.x4,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceSolidSecondary,
    variants: {isLarge: {true: {minHeight: 48}, false: {minHeight: PROMOCODE_CONTAINER_MIN_HEIGHT}}},
  },
  pressed: {opacity: 0.7},
  text: {color: colors.text.textSecondary},
  bonuses: {...typography.BodyL, color: colors.text.textPrimary},
}));
