import {ModalContainer} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useCallback} from 'react';
import type {EProductCustomInputScreens} from '../ids';
import type {Msg} from '../messages';
import {closeModal} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {Content} from './content';
import {Header} from './header';

export {t} from '../texts';

type Params = ScreenParams<typeof EProductCustomInputScreens.PRODUCT_CUSTOM_INPUT_MODAL>;

const CustomInput = ({state, dispatch, route}: BoundScreenProps<State, Msg, Params>) => {
  const {analyticParams: _, isProductCardRedesignEnabled, ...shown} = state;
  const {screenTestID} = route.params;
  const close = useCallback(() => dispatch(closeModal()), [dispatch]);
  return (
    <ModalContainer onOverlayPress={close} isRoundedTopAndroid prefixTestID={screenTestID}>
      <Header onClosePress={close} isProductCardRedesignEnabled={isProductCardRedesignEnabled} />
      <Content {...shown} dispatch={dispatch} testID={screenTestID} />
    </ModalContainer>
  );
};

/** The bottom sheet in which the customer types how much of a product the cart should contain. */
export const ProductCustomInputModal = connectToRoute(moduleDefinition, CustomInput);
