import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useIsFocused} from '@lmco/smodule-navigation/views';
import {BaseInfoModal} from '@lmco/utils-modals/views';
import {useEffect} from 'react';
import {moduleDefinition} from './module';
import type {Msg, State} from './state';
import {msgs} from './state';

export {t} from '../texts';

const Modal = ({state: {type, card}, dispatch}: BoundScreenProps<State, Msg>) => {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) dispatch(msgs.modalViewed());
  }, [isFocused, dispatch]);
  return (
    <BaseInfoModal
      testID="RegisteredCardModal"
      isLoading={type === 'LOADING'}
      data={card && {...card, image: {uri: card.image}, hints: null, isPrimaryButton: false}}
      onButtonPress={() => dispatch(msgs.navigateToRetailerCards())}
      onCloseModalPress={() => dispatch(msgs.close())}
    />
  );
};

export const RegisteredCardModal = connectToRoute(moduleDefinition, Modal);
