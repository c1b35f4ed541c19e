import {listNames} from '@lmco/cart-service';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import type {MODAL_PHARMACY_LOSSES} from '../ids';
import {t} from '../texts';
import {Question} from './question';

export {t} from '../texts';

type Props = ScreenProps<ScreenParams<typeof MODAL_PHARMACY_LOSSES>>;

/**
 * Asks before the customer chooses a pharmacy that doesn't have everything they would collect at another one.
 */
export const ModalPharmacyLosses = ({route, navigation}: Props) => {
  const {products, onAnswer} = route.params;
  const names = listNames(products.map(({name}) => name));
  useEffect(() => navigation.addListener('beforeRemove', () => onAnswer(false)), [navigation, onAnswer]);
  return (
    <Question
      title={t('modalLosses.title')}
      description={t('modalLosses.message', {names, count: products.length})}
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
