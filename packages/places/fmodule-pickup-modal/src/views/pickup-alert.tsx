import {useDispatch} from '@lmco/core-runtime/views';
import {EIllustrations, makeCrossHeader} from '@lmco/dsgn-sstm';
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

/** Says that goods can only be bought in the shop itself, and leads to its places. */
export const ModalAlcoPickupStoreSelect = memo(({dispatch}: {readonly dispatch: (message: Msg) => void}) => {
  const handle = useDispatch(dispatch);
  const close = handle(closeModal);
  return (
    <ModalContainer onOverlayPress={close} modalHeader={makeCrossHeader(close)}>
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

/** Its instance starts with all parameters of the route. */
export const ModalAlertPickUpStore = ({route, navigation}: ScreenProps<Flags | undefined>) => {
  const bound = useMemo(() => ({...route, params: {flags: route.params ?? {}}}), [route]);
  return <BoundAlert route={bound} navigation={navigation} />;
};
