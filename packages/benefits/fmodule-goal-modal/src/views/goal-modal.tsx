import type {StateProvider} from '@lmco/core-runtime';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ButtonRound, ModalContainer, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {goals, isBeingSelected} from '@lmco/fmodule-goals';
import {DISABLE_GOAL_MODAL_REDESIGN, FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';
import {CompletedChildComponent, CompletedGoalComponent} from './completed';
import {CompositeGoalComponent} from './composite-goal';
import {SingleGoalVariantComponent} from './single-goal-variant';
import {SingleGoalVariantComponentRedesign} from './single-goal-variant-redesign';

export {t} from '../texts';

const selector = (state: State, provider: StateProvider) => {
  const service = goals.read(provider);
  const goalId = state.type === 'LOADED_STATE' ? state.data.goal.id : undefined;
  return {
    state,
    isSelecting: isBeingSelected(service?.pendingChoices, goalId),
    hasRules: Boolean(service?.rulesUrl),
  };
};

type Props = Pick<BoundScreenProps<ReturnType<typeof selector>, Msg>, 'state' | 'dispatch'>;

const GoalSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View>
      <Skeleton padding={0}>
        <View style={styles.skeleton}>
          <Rectangle width={180} height={72} radius={20} />
          <Rectangle width="70%" height={24} radius={8} />
          <Rectangle width="100%" height={8} radius={4} />
          <Rectangle width="100%" height={48} radius={24} />
        </View>
      </Skeleton>
    </View>
  );
};

const Content = ({state: {state, isSelecting, hasRules}, dispatch}: Props) => {
  switch (state.type) {
    case 'LOADING_STATE':
      return <GoalSkeleton />;
    case 'ERROR_STATE':
      return <BlockNotice text={t('failed')} onPress={() => dispatch(msgs.retry())} testID="GoalFailed" />;
    case 'NEW_COMPLETED_GOAL_STATE':
      return <CompletedGoalComponent dispatch={dispatch} />;
    case 'NEW_COMPLETED_CHILD_STATE':
      return (
        <CompletedChildComponent
          child={state.data.child}
          hasRules={state.data.rulesUrl !== undefined}
          dispatch={dispatch}
        />
      );
    case 'LOADED_STATE': {
      const {goal, variantId = ''} = state.data;
      const common = {isSelecting, dispatch};
      const SingleGoal = FeatureFlagServiceInstance.getIsFeatureFlagEnabled(DISABLE_GOAL_MODAL_REDESIGN)
        ? SingleGoalVariantComponent
        : SingleGoalVariantComponentRedesign;
      return goal.kind === 'PLAIN' ? (
        <SingleGoal {...common} goal={goal} variantId={variantId} />
      ) : (
        <CompositeGoalComponent {...common} goal={goal} hasRules={hasRules} />
      );
    }
  }
};

const Modal = (props: Props) => {
  const {styles} = useStyles(stylesheet);
  const close = () => props.dispatch(msgs.close());
  useScreenNameAnnounce(t('title'));
  return (
    <ModalContainer onOverlayPress={close} isRoundedTopAndroid prefixTestID="GoalModal">
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <View style={styles.handle} />
        <Content {...props} />
      </ScrollView>
      <View style={styles.cross}>
        <ButtonRound
          icon="lineCross16"
          // Grey would look like a part of the grey buttons that scroll under it.
          style="white"
          accessibilityLabel={t('close')}
          onPress={close}
          prefixTestID="CloseGoal"
        />
      </View>
    </ModalContainer>
  );
};

export const GoalModal = connectToRoute(moduleDefinition, Modal, selector);

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  scroll: {flexGrow: 0},
  content: {gap: paddings.x8, padding: paddings.x8, paddingTop: paddings.x4},
  handle: {
    alignSelf: 'center',
    width: 40,
    height: 4,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceAdditional,
  },
  cross: {position: 'absolute', top: paddings.x8, right: paddings.x8},
  skeleton: {alignItems: 'center', gap: paddings.x8, paddingTop: paddings.x6},
}));
