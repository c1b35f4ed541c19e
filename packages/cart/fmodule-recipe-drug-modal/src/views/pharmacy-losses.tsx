import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import type {MODAL_PHARMACY_LOSSES, PharmacyLossesParams} from '../ids';
import {t} from '../texts';
import {Question} from './question';

export {t} from '../texts';

type Props = ScreenProps<ScreenParams<typeof MODAL_PHARMACY_LOSSES>>;

const MOST_NAMES = 3;

export const describeLosses = (products: PharmacyLossesParams['products']): string => {
  const names = products
    .slice(0, MOST_NAMES)
    .map(({name}) => name)
    .join(', ');
  const count = products.length - MOST_NAMES;
  return count > 0 ? t('modalLosses.more', {names, count}) : names;
};

/** Asked before a pharmacy is chosen that doesn't have all that would be collected in another one. */
export const ModalPharmacyLosses = ({route, navigation}: Props) => {
  const {products, onAnswer} = route.params;
  useEffect(() => navigation.addListener('beforeRemove', () => onAnswer(false)), [navigation, onAnswer]);
  return (
    <Question
      title={t('modalLosses.title')}
      description={t('modalLosses.message', {names: describeLosses(products), count: products.length})}
      acceptText={t('modalLosses.accept')}
      cancelText={t('modalLosses.cancel')}
      acceptKey="choosePharmacy"
      cancelKey="keepCart"
      onAccept={() => {
        onAnswer(true);
        navigation.goBack();
      }}
      onCancel={() => navigation.goBack()}
      testID="PharmacyLosses"
    />
  );
};
