import {ChangeConfirmation} from '@lmco/smodule-address-losses/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect, useState} from 'react';
import {shippingSwitcher, type TRANSFER_ORDER_MODAL} from '../ids';
import {msgs} from '../messages';
import {t} from '../texts';

export {t} from '../texts';

/** Asks before an order is switched to a pickup place that doesn't have all of it. */
export const TransferOrderModal = ({
  route,
  navigation,
}: ScreenProps<ScreenParams<typeof TRANSFER_ORDER_MODAL>>) => {
  useEffect(
    () => navigation.addListener('beforeRemove', () => shippingSwitcher.dispatch(msgs.tapCloseModal())),
    [navigation],
  );
  const [isSent, setSent] = useState(false);
  const confirm = () => {
    setSent(true);
    shippingSwitcher.dispatch(msgs.tapConfirm());
  };
  return (
    <ChangeConfirmation
      title={t('question.title')}
      message={t('question.message')}
      losses={route.params.losses}
      confirmText={t('question.confirm')}
      cancelText={t('question.cancel')}
      isLoading={isSent}
      onConfirm={confirm}
      onCancel={() => shippingSwitcher.dispatch(msgs.tapCancel())}
      testID="TransferOrder"
    />
  );
};
