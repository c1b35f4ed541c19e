import {useDispatch} from '@lmco/core-runtime/views';
import {EIllustrations, makeCloseButtonHeader} from '@lmco/dsgn-sstm';
import {ModalCardContent, ModalContainer} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {memo, useMemo} from 'react';
import type {Flags} from '../ids';
import type {Msg} from '../messages';
import {closeModal, goToSelectStores} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';

export {t} from '../texts';

/** Explains that a product can only be picked up, and opens the list of stores. */
export const ModalAlcoPickupStoreSelect = memo(({dispatch}: {readonly dispatch: (message: Msg) => void}) => {
  const handle = useDispatch(dispatch);
  const close = handle(closeModal);
  return (
    <ModalContainer onOverlayPress={close} modalHeader={makeCloseButtonHeader(close)}>
      <ModalCardContent
        imageSource={EIllustrations.IllustrationMCashbox}
        title={t('title')}
        description={t('description')}
        buttons={[
          {
            key: 'chooseStore',
            type: 'default',
            size: 'xl',
            title: {text: t('chooseStore'), style: 'semibold'},
            onPress: handle(goToSelectStores),
            prefixTestID: combineTestID('AlcoPickupAlertModal', 'ChooseStoreButton'),
          },
        ]}
      />
    </ModalContainer>
  );
});

const BoundAlert = connectToRoute(moduleDefinition, ({dispatch}: BoundScreenProps<State, Msg>) => (
  <ModalAlcoPickupStoreSelect dispatch={dispatch} />
));

/** Passes all parameters of the route to the new instance. */
export const ModalAlertPickUpStore = ({route, navigation}: ScreenProps<Flags | undefined>) => {
  const bound = useMemo(() => ({...route, params: {flags: route.params ?? {}}}), [route]);
  return <BoundAlert route={bound} navigation={navigation} />;
};
