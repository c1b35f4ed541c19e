import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {GoalVariant} from '@lmco/fmodule-goals';
import {removeBoldMarks} from '@lmco/fmodule-goals';
import {Markdown, Progress} from '@lmco/fmodule-goals/views';
import {PersonalProductsList} from '@lmco/fmodule-personal-products/views';
import {View} from 'react-native';
import {msgs} from '../messages';
import {getOutcomeText} from './goal-head';
import {Notes} from './notes';
import {RewardTile} from './reward-tile';
import {Thumbnails} from './thumbnails';
import type {VariantProps} from './variant-parts';
import {findVariant, selectNotes, VariantActions, VariantChoice} from './variant-parts';

const RewardPicture = ({variant: {logo, state, reward}}: {readonly variant: GoalVariant}) => {
  const {styles, theme} = useStyles(stylesheet, {isFailed: state === 'FAILED'});
  return (
    <View style={styles.pictures}>
      <View style={styles.logo}>
        <ShopEmblem uri={logo} size={72} style={styles.emblem} />
      </View>
      <Icon name={IconNames.arrowsArrowRight16} size={16} color={theme.colors.text.textTertiary} />
      <View style={styles.logo}>
        <RewardTile reward={reward} />
      </View>
    </View>
  );
};

const ProgressAndDeadline = ({variant: {id, state, progress, due}}: {readonly variant: GoalVariant}) => {
  const {styles} = useStyles(stylesheet);
  const outcome = getOutcomeText(state);
  return (
    <View style={styles.way}>
      <Progress progress={progress} variantId={id} />
      <View style={styles.facts}>
        {outcome ? (
          <Typography.BodyMBold style={styles.fact}>{outcome}</Typography.BodyMBold>
        ) : (
          <>
            <Typography.BodyMBold style={styles.fact}>
              {removeBoldMarks(progress.description)}
            </Typography.BodyMBold>
            <Markdown text={due.formatted} style={styles.due} />
          </>
        )}
      </View>
    </View>
  );
};

/**
 * A goal with one variant or several to choose from: the task, the reward, and products that count towards
 * it.
 */
export const SingleGoalVariantComponentRedesign = (props: VariantProps) => {
  const {goal, dispatch} = props;
  const {styles} = useStyles(stylesheet);
  const variant = findVariant(props);
  const {id, state, title, thumbnails} = variant;
  return (
    <>
      {goal.variants.length > 1 ? (
        <VariantChoice {...props} />
      ) : (
        <>
          <RewardPicture variant={variant} />
          <Typography.H4Bold accessibilityRole="header" style={styles.title}>
            {title}
          </Typography.H4Bold>
          <ProgressAndDeadline variant={variant} />
        </>
      )}
      <VariantActions {...props} />
      <Notes data={selectNotes(goal, variant)} isCompleted={state === 'COMPLETED'} />
      {state === 'AVAILABLE' || state === 'SELECTED' ? (
        <>
          <Thumbnails {...thumbnails} onPressItem={link => dispatch(msgs.openDeeplink(link))} />
          <View style={styles.shelf}>
            <PersonalProductsList
              key={id}
              shelfCode={`goal_${id}`}
              source="goals_modal"
              shelf={{code: `goal_${id}`, title}}
            />
          </View>
        </>
      ) : null}
    </>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, typography}) => ({
  // The shelf has its own side margins, so those of the sheet are cancelled.
  shelf: {marginHorizontal: -paddings.x8},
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
