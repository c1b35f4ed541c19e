import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import type {LossesAnswer} from '../effects';
import type {ADDRESS_LOSSES_MODAL} from '../ids';
import {answerQuestion} from '../question';
import {t} from '../texts';
import {ChangeQuestion} from './change-question';

export {t} from '../texts';

export const AddressLossesModal = ({
  route,
  navigation,
}: ScreenProps<ScreenParams<typeof ADDRESS_LOSSES_MODAL>>) => {
  useEffect(() => navigation.addListener('beforeRemove', () => answerQuestion('cancelled')), [navigation]);
  const answer = (said: LossesAnswer) => () => {
    answerQuestion(said);
    navigation.goBack();
  };
  return (
    <ChangeQuestion
      title={t('title')}
      message={t('message')}
      losses={route.params.losses}
      confirmText={t('confirm')}
      cancelText={t('cancel')}
      onConfirm={answer('confirmed')}
      onCancel={answer('cancelled')}
      testID="AddressLosses"
    />
  );
};
