import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import type {MODAL_PRESCRIPTION_DRUG_WARNING} from '../ids';
import {t} from '../texts';
import {Question} from './question';

export {t} from '../texts';

type Props = ScreenProps<ScreenParams<typeof MODAL_PRESCRIPTION_DRUG_WARNING>>;

/** Asks before an order with prescription drugs is switched to delivery. */
export const ModalPrescriptionDeliveryWarning = ({route, navigation}: Props) => (
  <Question
    title={t('modalDeliveryWarning.title')}
    description={t('modalDeliveryWarning.message')}
    acceptText={t('modalDeliveryWarning.accept')}
    cancelText={t('modalDeliveryWarning.cancel')}
    acceptKey="chooseDelivery"
    cancelKey="leavePickup"
    onAccept={() => route.params.onAcceptHandler()}
    onCancel={() => navigation.goBack()}
    testID="PrescriptionDeliveryWarning"
  />
);
