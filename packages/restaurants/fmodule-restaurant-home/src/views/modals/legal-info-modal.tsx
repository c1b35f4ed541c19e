import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {RESTAURANT_LEGAL_INFO_MODAL} from '../../ids';
import type {Msg} from '../../menu/messages';
import {goBackMsg} from '../../menu/messages';
import {moduleDefinition} from '../../menu/module';
import type {RestaurantLegalInfoState} from '../../menu/selectors';
import {selectorRestaurantLegalInfoModal} from '../../menu/selectors';
import {RestaurantLegalInfo} from './legal-info';
import {RestaurantModal} from './restaurant-modal';

type Props = BoundScreenProps<
  RestaurantLegalInfoState,
  Msg,
  ScreenParams<typeof RESTAURANT_LEGAL_INFO_MODAL>
>;

const LegalInfo = ({state: {name, workSchedules, legalInfo}, dispatch}: Props) => (
  <RestaurantModal title={name} onClose={() => dispatch(goBackMsg())} testID="RestaurantLegalInfoModal">
    <RestaurantLegalInfo
      mondaySchedule={workSchedules?.monday}
      tuesdaySchedule={workSchedules?.tuesday}
      wednesdaySchedule={workSchedules?.wednesday}
      thursdaySchedule={workSchedules?.thursday}
      fridaySchedule={workSchedules?.friday}
      saturdaySchedule={workSchedules?.saturday}
      sundaySchedule={workSchedules?.sunday}
      legalInfo={legalInfo}
    />
  </RestaurantModal>
);

/** Uses the instance of the restaurant, and doesn't end it. */
export const RestaurantLegalInfoModal = connectToRoute(
  moduleDefinition,
  LegalInfo,
  selectorRestaurantLegalInfoModal,
);
