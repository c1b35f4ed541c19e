import type {StateProvider} from '@lmco/core-runtime';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonText,
  Header,
  ZeroScreen as Message,
  PageBlock,
  PageBlocks,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useReloadOnReturn} from '@lmco/utils-views/views';
import {useEffect} from 'react';
import {View} from 'react-native';
import {getCompletedGoals, getCurrentGoals} from '../goals';
import {goals as service} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {isLoadedState} from '../state';
import {t} from '../texts';
import {GoalsList} from './goals-list';
import {GoalsSkeleton} from './skeletons';

export {t} from '../texts';

const selector = (state: State, provider: StateProvider) => ({
  state,
  pendingChoices: service.read(provider)?.pendingChoices,
  hasRules: Boolean(service.read(provider)?.rulesUrl),
});

type Props = Pick<BoundScreenProps<ReturnType<typeof selector>, Msg>, 'state' | 'dispatch'>;

const ZeroScreen = () => (
  <Message
    illustration={EIllustrations.IllustrationRedesignZeroScreenNotFound}
    title={t('zeroScreen.title')}
    subtitle={t('zeroScreen.subtitle')}
  />
);

const ErrorScreen = ({onPress}: {readonly onPress: () => void}) => (
  <Message
    illustration={EIllustrations.IllustrationRedesignZeroScreen404}
    title={t('errorScreen.title')}
    subtitle={t('errorScreen.subtitle')}
    primaryButton={{title: t('errorScreen.buttonTitle'), onPress}}
  />
);

const Body = ({state: {state, pendingChoices, hasRules}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const isLoading = state.type === 'LOADING_STATE';
  if (state.type === 'FAILED_STATE') return <ErrorScreen onPress={() => dispatch(msgs.refetch())} />;
  const goals = isLoadedState(state) ? state.data.goals : [];
  // Failed goals are in neither list.
  if (!isLoading && getCurrentGoals(goals).length + getCompletedGoals(goals).length === 0)
    return <ZeroScreen />;
  return (
    <PageBlocks>
      <PageBlock>
        <Typography.BodyM style={styles.description}>{t('description')}</Typography.BodyM>
        {hasRules ? (
          <ButtonText
            title={t('rules')}
            enableLeftPadding={false}
            onPress={() => dispatch(msgs.rulesClick())}
          />
        ) : null}
      </PageBlock>
      {isLoading ? (
        <PageBlock title={t('goalsListSectionTitles.currentGoal')}>
          <GoalsSkeleton />
        </PageBlock>
      ) : (
        <GoalsList goals={goals} pendingChoices={pendingChoices} dispatch={dispatch} />
      )}
    </PageBlocks>
  );
};

const Goals = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('accessibilityLabels.screenName'));
  useEffect(() => dispatch(msgs.goalsViewed()), [dispatch]);
  useReloadOnReturn(() => dispatch(msgs.refetch()));
  return (
    <View style={styles.screen} aria-label={t('accessibilityLabels.screenName')} testID="GoalsScreen">
      <Header useTopInset title={t('goalsScreenHeaderTitle')} onBack={() => dispatch(msgs.goBack())} />
      <Body state={state} dispatch={dispatch} />
    </View>
  );
};

export const GoalsScreen = connectToRoute(moduleDefinition, Goals, selector);

const stylesheet = createStyleSheet(({colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  description: {color: colors.text.textSecondary},
}));
