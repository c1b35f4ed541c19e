import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ChoiceTile, Icon, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {GoalVariant, PlainGoal} from '@lmco/fmodule-goals';
import {getPromoCode, isPromoReward, nameReward, toPlainText} from '@lmco/fmodule-goals';
import {Markdown, Progress} from '@lmco/fmodule-goals/views';
import {TextWithVektoIcon} from '@lmco/fmodule-olva-loyalty-balance/views';
import {PersonalProductsList} from '@lmco/fmodule-personal-products/views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';
import {GoalButtons} from './goal-buttons';
import {Notes} from './notes';
import {PrizePill} from './prize-pill';
import {RewardTile} from './reward-tile';
import {Thumbnails} from './thumbnails';

type Props = {
  readonly goal: PlainGoal;
  readonly variantId: string;
  readonly isSelecting: boolean;
  readonly dispatch: (message: Msg) => void;
};

const Variants = ({goal, variantId, dispatch}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.variants} role="radiogroup" aria-label={t('multivariantTitle')}>
      {goal.variants.map(({id, title, logo, reward}) => (
        <ChoiceTile
          key={id}
          isChosen={id === variantId}
          accessibilityLabel={`${title}. ${nameReward(reward)}`}
          onPress={() => dispatch(msgs.showVariant(id))}
          testID={`GoalVariant.${id}`}
        >
          <View style={styles.variant}>
            <ShopEmblem source={{uri: logo}} size={48} />
            <View style={styles.variantTexts}>
              <Typography.BodyMBold>{title}</Typography.BodyMBold>
              <TextWithVektoIcon
                text={isPromoReward(reward) ? nameReward(reward) : `+${reward.value}`}
                textStyle={isPromoReward(reward) ? styles.promo : styles.reward}
                iconColor={theme.colors.text.textAccentVekto}
              />
            </View>
          </View>
        </ChoiceTile>
      ))}
    </View>
  );
};

const Picture = ({variant: {logo, state, reward}}: {readonly variant: GoalVariant}) => {
  const {styles, theme} = useStyles(stylesheet, {isFailed: state === 'FAILED'});
  return (
    <View style={styles.pictures}>
      <View style={styles.logo}>
        <ShopEmblem source={{uri: logo}} size={72} style={styles.emblem} />
      </View>
      <Icon name={IconNames.arrowsArrowRight16} size={16} color={theme.colors.text.textTertiary} />
      <View style={styles.logo}>
        <RewardTile reward={reward} />
      </View>
    </View>
  );
};

const Way = ({variant: {id, state, progress, due}}: {readonly variant: GoalVariant}) => {
  const {styles} = useStyles(stylesheet);
  const status =
    state === 'COMPLETED' ? t('statuses.completed') : state === 'FAILED' ? t('statuses.failed') : undefined;
  return (
    <View style={styles.way}>
      <Progress progress={progress} variantId={id} />
      <View style={styles.facts}>
        {status ? (
          <Typography.BodyMBold style={styles.fact}>{status}</Typography.BodyMBold>
        ) : (
          <>
            <Typography.BodyMBold style={styles.fact}>
              {toPlainText(progress.description)}
            </Typography.BodyMBold>
            <Markdown text={due.formatted} style={styles.due} />
          </>
        )}
      </View>
    </View>
  );
};

/** A goal with one thing to reach, or with several to choose from. */
export const SingleGoalVariantComponent = (props: Props) => {
  const {goal, variantId, isSelecting, dispatch} = props;
  const {styles} = useStyles(stylesheet);
  const variant = goal.variants.find(({id}) => id === variantId) ?? goal.variants[0]!;
  const {state, reward, title, thumbnails} = variant;
  const isCompleted = state === 'COMPLETED';
  const hasPromoCode = isCompleted && getPromoCode(reward) !== undefined;
  const note = t(isPromoReward(reward) ? 'notes.promoReward' : 'notes.reward');
  return (
    <>
      {goal.variants.length > 1 ? (
        <>
          <View style={styles.head}>
            <Typography.H4Bold accessibilityRole="header">{t('multivariantTitle')}</Typography.H4Bold>
            <Typography.BodyM style={styles.quiet}>{t('description').trim()}</Typography.BodyM>
          </View>
          <Variants {...props} />
        </>
      ) : (
        <>
          <Picture variant={variant} />
          <Typography.H4Bold accessibilityRole="header" style={styles.title}>
            {title}
          </Typography.H4Bold>
          <Way variant={variant} />
        </>
      )}
      {hasPromoCode ? (
        <PrizePill reward={reward} onCopy={code => dispatch(msgs.copyPromocodePress(code))} />
      ) : null}
      <GoalButtons
        state={state}
        isSelecting={isSelecting}
        onSelect={() => dispatch(msgs.selectGoal())}
        onClose={() => dispatch(msgs.close())}
        onAllPress={() => dispatch(msgs.toAllGoalsClicked())}
      />
      <Notes
        data={isCompleted ? (hasPromoCode ? [] : [note]) : state === 'FAILED' ? [] : goal.notes}
        isCompleted={isCompleted}
      />
      {state === 'AVAILABLE' || state === 'SELECTED' ? (
        <>
          <Thumbnails {...thumbnails} onPressItem={link => dispatch(msgs.openDeeplink(link))} />
          <View style={styles.shelf}>
            <PersonalProductsList
              key={variant.id}
              shelfCode={`goal_${variant.id}`}
              source="goals_modal"
              shelf={{code: `goal_${variant.id}`, title}}
            />
          </View>
        </>
      ) : null}
    </>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, typography}) => ({
  head: {gap: paddings.x3, paddingRight: 48},
  // It has the sheet's edges of its own.
  shelf: {marginHorizontal: -paddings.x8},
  quiet: {color: colors.text.textSecondary},
  variants: {gap: paddings.x4},
  variant: {...components.rowAI, gap: paddings.x6},
  variantTexts: {flex: 1, gap: paddings.x1},
  promo: typography.BodySBold,
  // Only bonuses have this colour.
  reward: {...typography.BodySBold, color: colors.text.textAccentVekto},
  pictures: {...components.rowAI, justifyContent: 'center'},
  logo: {
    ...components.aic,
    justifyContent: 'center',
    width: 100,
    height: 100,
    variants: {isFailed: {true: {opacity: 0.56}, false: {}}},
  },
  emblem: {borderRadius: 20},
  title: {textAlign: 'center'},
  way: {gap: paddings.x5},
  facts: {...components.rowAISB, gap: paddings.x4},
  fact: {flexShrink: 1},
  due: {...typography.BodyM, color: colors.text.textTertiary},
}));
