import {EIllustrations, makeCloseButtonHeader} from '@lmco/dsgn-sstm';
import {ModalCardContent, ModalContainer} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {Flags} from '../ids';
import type {Msg, State} from '../module';
import {moduleDefinition, msgs} from '../module';
import {t} from '../texts';

type Props = Pick<Flags, 'modalType'> & {
  readonly isLoading: boolean;
  readonly dispatch: (message: Msg) => void;
};

const AlcoOrDrug = ({modalType, isLoading, dispatch}: Props) => {
  const cancel = () => dispatch(msgs.tapCancel());
  return (
    <ModalContainer isRoundedTopAndroid onOverlayPress={cancel} modalHeader={makeCloseButtonHeader(cancel)}>
      <ModalCardContent
        imageSource={EIllustrations.IllustrationMCashbox}
        title={t(`${modalType}.title`)}
        description={t(`${modalType}.description`)}
        buttons={[
          {
            key: 'delivery',
            type: 'default',
            size: 'xl',
            title: {text: t(`${modalType}.toDelivery`), style: 'semibold'},
            isLoading,
            onPress: () => dispatch(msgs.tapDelivery()),
          },
          {
            key: 'cancel',
            type: 'default',
            size: 'xl',
            buttonStyle: 'secondary',
            title: {text: t('cancel'), style: 'semibold'},
            onPress: cancel,
          },
        ]}
      />
    </ModalContainer>
  );
};

/** Warns that the order loses products if the customer chooses delivery. */
export const AlcoOrDrugModal = connectToRoute(
  moduleDefinition,
  ({state, dispatch}: BoundScreenProps<State, Msg>) => (
    <AlcoOrDrug modalType={state.data.modalType} isLoading={state.type === 'Loading'} dispatch={dispatch} />
  ),
);
