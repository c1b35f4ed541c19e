import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  BonusSum,
  ButtonRound,
  ButtonText,
  ModalContainer,
  PageBlock,
  Rectangle,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {GoalsBannersCarousel} from '@lmco/fmodule-goals/views';
import {StoriesShelf} from '@lmco/fmodule-inappstories/views';
import {ChargeAndAccrualStatistic} from '@lmco/fmodule-loyalty-statistics/views';
import {EGoalsSources, EStoryType} from '@lmco/smodule-analytics';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../ids';
import {msgs} from '../ids';
import {LastOperationsBlock} from '../last-operations/last-operations-block';
import {moduleDefinition} from '../module';
import type {BalanceModalState} from '../selectors';
import {selectBalanceModalState} from '../selectors';
import {t} from '../texts';
import {LoyaltyIncidentBanner} from './incident-banner';
import {InfoList} from './info-list';
import {ProfitBlock} from './profit-block';
import {SubscriptionBlock} from './subscription-block';

export {t} from '../texts';

type Props = Pick<BoundScreenProps<BalanceModalState, Msg>, 'state' | 'dispatch'>;

const GOALS_FLAGS = {source: EGoalsSources.BalanceModal};
const STORIES = ['bonuses'];

const BalanceSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.balanceSkeleton}>
      <Skeleton padding={0}>
        <Rectangle width={184} height={34} radius={8} />
      </Skeleton>
    </View>
  );
};

const Balance = ({state: {loyalty, isBalanceFailed}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (isBalanceFailed)
    return (
      <BlockNotice
        text={t('balanceFailed')}
        onPress={() => dispatch(msgs.retry())}
        testID="OlvaLoyaltyBalanceFailed"
      />
    );
  return loyalty && loyalty.balance !== null ? (
    <View style={styles.balance} testID="OlvaLoyaltyBalance">
      <BonusSum value={loyalty.balance} size="xl" />
    </View>
  ) : (
    <BalanceSkeleton />
  );
};

const Modal = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {loyalty, bannersInfo, isInfoLoading, isOlvaPrimeEnabled, isOlvaPrimeWaiting, userProfit} = state;
  const close = () => dispatch(msgs.close());
  useScreenNameAnnounce(t('title'));
  return (
    <ModalContainer onOverlayPress={close} isRoundedTopAndroid prefixTestID="OlvaLoyaltyBalanceModal">
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <PageBlock style={styles.top}>
          <View style={styles.handle} />
          <Typography.BodyM style={styles.title} accessibilityRole="header">
            {bannersInfo?.title ?? t('title')}
          </Typography.BodyM>
          <Balance state={state} dispatch={dispatch} />
          <LoyaltyIncidentBanner loyaltyState={loyalty} />
          {isOlvaPrimeEnabled ? (
            <SubscriptionBlock
              subscription={bannersInfo?.subscription}
              isLoading={isInfoLoading}
              isOlvaPrimeWaiting={isOlvaPrimeWaiting}
              dispatch={dispatch}
            />
          ) : null}
          <View style={styles.cross}>
            <ButtonRound icon="lineCross16" style="secondary" onPress={close} prefixTestID="CloseBalance" />
          </View>
        </PageBlock>
        <StoriesShelf
          tags={STORIES}
          areNewMarked={false}
          source={EStoryType.BalanceModal}
          storyType={EStoryType.BalanceModal}
        />
        <GoalsBannersCarousel flags={GOALS_FLAGS} theme={styles.goalsRow} containerTheme={styles.goals} />
        <ChargeAndAccrualStatistic testID="LoyaltyStatistics" />
        <LastOperationsBlock />
        <ProfitBlock userProfit={userProfit} dispatch={dispatch} />
        <InfoList info={bannersInfo} />
        {bannersInfo?.urls?.HOW_TO_URL ? (
          <View style={styles.link}>
            <ButtonText
              title={t('howToLink')}
              underline={false}
              disableAlignSelf
              onPress={() => dispatch(msgs.tapHowTo())}
            />
          </View>
        ) : null}
      </ScrollView>
    </ModalContainer>
  );
};

export const BalanceModal = connectToRoute(moduleDefinition, Modal, selectBalanceModalState);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {insets}) => ({
  page: {
    flexGrow: 0,
    // The card leaves white space for the system bar. The grey page covers it.
    marginBottom: -insets.bottom,
    backgroundColor: colors.background.backgroundPrimary,
  },
  content: {gap: paddings.x4, paddingBottom: insets.bottom},
  top: {alignItems: 'center', paddingTop: paddings.x4},
  handle: {
    width: 40,
    height: 4,
    marginBottom: paddings.x8,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceAdditional,
  },
  title: {color: colors.text.textTertiary},
  cross: {position: 'absolute', top: paddings.x8, right: paddings.x8},
  balance: {marginTop: 2, marginBottom: paddings.x8},
  balanceSkeleton: {
    ...components.aic,
    height: 48,
    justifyContent: 'center',
    marginTop: 2,
    marginBottom: paddings.x8,
  },
  goals: {
    paddingVertical: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  goalsRow: {paddingHorizontal: paddings.x8},
  link: {alignItems: 'center', paddingVertical: paddings.x4, paddingBottom: paddings.x8},
}));
