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
  const {losses, way = 'address'} = route.params;
  const answer = (said: LossesAnswer) => () => {
    answerQuestion(said);
    navigation.goBack();
  };
  return (
    <ChangeQuestion
      title={t(`${way}.title`)}
      message={way === 'together' && losses.length === 0 ? t('together.whole') : t(`${way}.message`)}
      losses={losses}
      confirmText={t(`${way}.confirm`)}
      cancelText={t(`${way}.cancel`)}
      onConfirm={answer('confirmed')}
      onCancel={answer('cancelled')}
      testID="AddressLosses"
    />
  );
};
