import {EIllustrations, makeCloseButtonHeader} from '@lmco/dsgn-sstm';
import {ModalCardContent, ModalContainer} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {RESTAURANTS_SELECTION_NOT_FOUND} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';

export {t} from '../texts';

/** Whichever way it is closed, the list of all restaurants opens. */
export const RestaurantsSelectionNotFoundModalView = ({
  dispatch,
}: Pick<BoundScreenProps<State, Msg>, 'dispatch'>) => {
  const leave = () => dispatch(msgs.OPEN_ALL_RESTAURANTS());
  return (
    <ModalContainer
      isRoundedTopAndroid
      onOverlayPress={leave}
      modalHeader={makeCloseButtonHeader(leave)}
      prefixTestID={RESTAURANTS_SELECTION_NOT_FOUND}
    >
      <ModalCardContent
        imageSource={EIllustrations.IllustrationRedesignZeroScreenNotFound}
        title={t('gone.title')}
        description={t('gone.description')}
        buttons={[
          {
            key: 'leave',
            type: 'default',
            size: 'xl',
            title: {text: t('gone.buttonText'), style: 'semibold'},
            onPress: leave,
            prefixTestID: RESTAURANTS_SELECTION_NOT_FOUND,
          },
        ]}
      />
    </ModalContainer>
  );
};

export const RestaurantsSelectionNotFoundModal = connectToRoute(
  moduleDefinition,
  RestaurantsSelectionNotFoundModalView,
);
