import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import orderRatingPurchase from '../../../assets/order-rating-purchase.webp';
import {FINAL_RATING_SCREEN} from '../../ids';
import {t} from '../../texts';
import {RatingCard} from '../../views/rating-card';
import {TipsButtons} from '../../views/tips-buttons';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {StepPage} from './step-page';

export {t} from '../../texts';

const FinalView = ({state, dispatch}: BoundScreenProps<State, Msg>) => {
  const {shopperExecutor, driverExecutor} = state.data;
  const close = () => dispatch(msgs.CLOSE_PRESSED());
  const thank = () => dispatch(msgs.TIPS_PRESSED());
  return (
    <StepPage testID={FINAL_RATING_SCREEN} onClose={close} button={{title: t('close'), onPress: close}}>
      <RatingCard image={orderRatingPurchase} title={t('thanks')}>
        <TipsButtons
          hasShopperTips={shopperExecutor?.tipsEnabled ?? false}
          hasDriverTips={driverExecutor?.tipsEnabled ?? false}
          handleShopperTipPress={thank}
          handleDriverTipPress={thank}
        />
      </RatingCard>
    </StepPage>
  );
};

/** The last step of a rating if nothing more is known about the shipment. */
export const TipsScreen = connectToRoute(moduleDefinition, FinalView);
