import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useUnsavedStateWarning} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {View} from 'react-native';
import orderRatingAssembly from '../../../assets/order-rating-assembly.webp';
import orderRatingDelivery from '../../../assets/order-rating-delivery.webp';
import {ASSEMBLY_RATING_SCREEN, SHIPPING_RATING_SCREEN} from '../../ids';
import type {RateKind, ReviewIssue} from '../../server';
import {isFromRestaurant} from '../../server';
import {t} from '../../texts';
import {RatingFeedbackComment} from '../../views/feedback-comment';
import {Rate} from '../../views/rate';
import {RatingCard} from '../../views/rating-card';
import {ShipmentReviewIssues} from '../../views/shipment-review-issues';
import {useGetDeliveryDate, useGetFeedback} from '../hooks';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {FIELDS, hasUnsentChanges, scoreOf, selectReviewableShipment, wouldLoseChanges} from '../state';
import {StepPage} from './step-page';

export {t} from '../../texts';

type Props = BoundScreenProps<State, Msg>;

const NO_ISSUES: readonly ReviewIssue[] = [];
const STEP_PICTURES = {assembly: orderRatingAssembly, shipping: orderRatingDelivery};
const STEP_SCREENS = {assembly: ASSEMBLY_RATING_SCREEN, shipping: SHIPPING_RATING_SCREEN};

type StepProps = Pick<Props, 'state' | 'dispatch'> & {readonly kind: RateKind};

const RatingStep = ({kind, state, dispatch}: StepProps) => {
  const {styles} = useStyles(stylesheet);
  const fields = FIELDS[kind];
  const score = scoreOf(state.data[fields.rate]);
  const shipment = selectReviewableShipment(state);
  const feedback = useGetFeedback(score, shipment?.issues ?? NO_ISSUES, kind);
  const day = useGetDeliveryDate(shipment?.deliveredAt);
  return (
    <StepPage
      testID={STEP_SCREENS[kind]}
      {...(kind === 'shipping' && {onBack: () => dispatch(msgs.BACK_PRESSED())})}
      onClose={() => dispatch(msgs.CLOSE_PRESSED())}
      hasUnsentInput={hasUnsentChanges(state)}
      button={{
        title: t('next'),
        isDisabled: score === 0,
        onPress: () => dispatch(msgs.NEXT_PRESSED({from: kind})),
      }}
    >
      <RatingCard
        image={STEP_PICTURES[kind]}
        title={t(kind === 'assembly' && shipment && isFromRestaurant(shipment) ? 'dishes' : kind)}
        description={[shipment?.retailerName, day].filter(Boolean).join(', ')}
      >
        <Rate
          rating={score}
          onPress={pressed => dispatch(msgs.RATE_PRESSED({kind, rate: pressed - 1}))}
          testID={kind}
        />
      </RatingCard>
      <View style={styles.feedback}>
        <RatingFeedbackComment text={feedback?.description} />
        <ShipmentReviewIssues
          shipmentReviewIssues={feedback?.issues ?? NO_ISSUES}
          selectedIssues={state.data[fields.issues]}
          rate={score}
          onPress={id => dispatch(msgs.ISSUE_PRESSED({kind, id}))}
        />
      </View>
    </StepPage>
  );
};

const AssemblyView = ({state, dispatch, navigation, instanceID}: Props) => {
  // The other steps are on top of this one, so their content is lost together with it.
  useUnsavedStateWarning<State>(instanceID, wouldLoseChanges);
  useEffect(
    () => navigation.addListener('beforeRemove', () => dispatch(msgs.LEFT())),
    [navigation, dispatch],
  );
  return <RatingStep kind="assembly" state={state} dispatch={dispatch} />;
};
const ShippingView = ({state, dispatch}: Props) => (
  <RatingStep kind="shipping" state={state} dispatch={dispatch} />
);

export const AssemblyRatingScreen = connectToRoute(moduleDefinition, AssemblyView);
export const ShippingRatingScreen = connectToRoute(moduleDefinition, ShippingView);

const stylesheet = createStyleSheet(({paddings}) => ({
  // Reserved space, so that the stars stay under the finger.
  feedback: {minHeight: 96, marginTop: paddings.x8},
}));
