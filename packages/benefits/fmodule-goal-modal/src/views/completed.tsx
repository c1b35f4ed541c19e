import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ButtonText, Illustration, Typography} from '@lmco/dsgn-sstm/views';
import type {CompositeGoalChild} from '@lmco/fmodule-goals';
import {isPromoReward} from '@lmco/fmodule-goals';
import {Progress, Reward} from '@lmco/fmodule-goals/views';
import {View} from 'react-native';
import picture from '../image/completed-goal.webp';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';
import {DottedRow} from './dotted-row';
import {PrizePill} from './prize-pill';

type Dispatch = (message: Msg) => void;

/** Tells the customer about a goal that was completed since they last looked. */
export const CompletedGoalComponent = ({dispatch}: {readonly dispatch: Dispatch}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <View style={styles.news}>
        <Illustration source={picture} width={144} height={144} />
        <Typography.H3Bold accessibilityRole="header" style={styles.centred}>
          {t('completedGoalModal.newReward')}
        </Typography.H3Bold>
        <Typography.BodyM style={styles.quiet}>{t('completedGoalModal.lookForGoals')}</Typography.BodyM>
      </View>
      <ButtonDefault
        title={t('completedGoalModal.buttonText')}
        onPress={() => dispatch(msgs.toAllGoalsClicked())}
      />
    </>
  );
};

type ChildProps = {
  readonly child: CompositeGoalChild;
  readonly hasRules: boolean;
  readonly dispatch: Dispatch;
};

/** Tells the customer about a completed step of a goal. */
export const CompletedChildComponent = ({child, hasRules, dispatch}: ChildProps) => {
  const {styles} = useStyles(stylesheet);
  const {id, step, title, reward, progress} = child;
  return (
    <>
      <View style={styles.news}>
        <Reward value={reward.value} />
        <Typography.H4Bold accessibilityRole="header" style={styles.centred}>
          {t('compositeGoalChild.completedStep', {value: step})}
        </Typography.H4Bold>
        <DottedRow texts={[title, t('compositeGoalChild.stepToGoal')]} />
      </View>
      <Progress progress={progress} variantId={id} />
      <PrizePill isLarge reward={reward} onCopy={code => dispatch(msgs.copyPromocodePress(code))} />
      <Typography.BodyM style={styles.quiet}>
        {t(isPromoReward(reward) ? 'notes.promoReward' : 'notes.reward')}
      </Typography.BodyM>
      {hasRules ? (
        <View style={styles.link}>
          <ButtonText
            title={t('agreementLink')}
            disableAlignSelf
            onPress={() => dispatch(msgs.clickRulesUrl())}
          />
        </View>
      ) : null}
      <ButtonDefault title={t('buttons.good')} onPress={() => dispatch(msgs.close())} />
    </>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  news: {...components.aic, gap: paddings.x4, paddingTop: paddings.x8},
  centred: {textAlign: 'center'},
  quiet: {textAlign: 'center', color: colors.text.textSecondary},
  link: {alignItems: 'center'},
}));
