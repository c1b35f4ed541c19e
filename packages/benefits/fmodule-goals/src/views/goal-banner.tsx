import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, PressLabel, PressSurface, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import {TextWithVektoIcon} from '@lmco/fmodule-olva-loyalty-balance/views';
import {memo} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {isCompositeGoal, isPromoReward} from '../goals';
import {GOAL_VARIANT_BANNER_HEIGHT, LOGO_SIZE, SCREEN_WIDTH_BREAKPOINT, SMALL_LOGO_SIZE} from '../measures';
import {removeBoldMarks} from '../plain-text';
import {getRewardText} from '../reward-text';
import type {Goal, PlainGoal} from '../server';
import {t} from '../texts';
import {Markdown} from './markdown';
import {Progress} from './progress';

type Props = {
  readonly goal: Goal;
  readonly width: number;
  readonly isSelecting: boolean;
  readonly onPress: (goal: Goal) => void;
  readonly onSelect: (goal: Goal) => void;
  /** Only carousels let the customer hide a goal that is over. */
  readonly onHide?: ((goal: Goal) => void) | undefined;
};

/** A short view of a goal: who offers it, its progress and its reward. */
export const GoalBanner = memo(({goal, width, isSelecting, onPress, onSelect, onHide}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const isNarrow = useWindowDimensions().width <= SCREEN_WIDTH_BREAKPOINT;
  const item = isCompositeGoal(goal) ? goal : (goal as PlainGoal).variants[0]!;
  const {title, state, progress, reward, due} = item;
  const isOver = state === 'COMPLETED' || state === 'FAILED';
  const isPromo = isPromoReward(reward);
  const press = () => onPress(goal);
  const ending = isOver ? t(state === 'COMPLETED' ? 'banner.completed' : 'banner.failed') : undefined;
  const gain = (
    <TextWithVektoIcon
      text={isPromo ? getRewardText(reward) : `+${reward.value}`}
      textStyle={isPromo ? styles.promo : styles.reward}
      iconColor={theme.colors.text.textAccentVekto}
    />
  );
  return (
    <PressSurface onPress={press} style={[styles.banner, {width}]} testID={`GoalBanner.${goal.id}`}>
      <ShopEmblem
        uri={'logo' in item ? item.logo : goal.heroImage}
        size={isNarrow ? SMALL_LOGO_SIZE : LOGO_SIZE}
        isFaded={state === 'FAILED'}
      />
      <View style={styles.content}>
        <PressLabel
          onPress={press}
          aria-label={[
            t('accessibilityLabels.banner'),
            title,
            ending ?? removeBoldMarks(progress.description),
            getRewardText(reward),
          ]
            .filter(Boolean)
            .join('. ')}
        >
          <Typography.BodyMBold numberOfLines={3}>{title}</Typography.BodyMBold>
        </PressLabel>
        {state === 'SELECTED' ? (
          <>
            <Progress progress={progress} variantId={item.id} isThin />
            <View style={styles.underProgress}>
              <Markdown text={progress.description || due.formatted} style={styles.about} numberOfLines={2} />
              {gain}
            </View>
          </>
        ) : (
          <View style={styles.row}>
            {ending ? (
              <Typography.BodyS style={styles.about} numberOfLines={2}>
                {ending}
              </Typography.BodyS>
            ) : (
              <View style={styles.gain}>{gain}</View>
            )}
            {state === 'AVAILABLE' ? (
              <ButtonDefault
                size="s"
                buttonStyle="white"
                title={t('banner.selectButton')}
                accessibilityLabel={`${t('accessibilityLabels.selectButton')}: ${title}`}
                isLoading={isSelecting}
                onPress={() => onSelect(goal)}
              />
            ) : null}
            {isOver && onHide ? (
              <ButtonDefault
                size="s"
                buttonStyle="white"
                title={t('banner.hide')}
                accessibilityLabel={`${t('banner.hide')}: ${title}`}
                onPress={() => onHide(goal)}
              />
            ) : null}
          </View>
        )}
      </View>
    </PressSurface>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings, typography}) => ({
  banner: {
    ...components.rowAI,
    gap: paddings.x6,
    // All banners of a carousel are as high as the highest one.
    flexGrow: 1,
    // The banner grows with large system fonts.
    minHeight: GOAL_VARIANT_BANNER_HEIGHT,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  content: {flex: 1, gap: paddings.x3},
  row: {...components.rowAISB, gap: paddings.x4},
  // With a large font on a narrow phone, each of the two texts needs the full width.
  underProgress: {...components.rowAISB, gap: paddings.x2},
  about: {flex: 1, color: colors.text.textTertiary},
  gain: {flex: 1},
  promo: typography.BodySBold,
  // This colour is only for bonuses.
  reward: {...typography.BodySBold, color: colors.text.textAccentVekto},
}));
