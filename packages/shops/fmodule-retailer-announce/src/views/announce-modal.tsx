import {getSupervisor} from '@lmco/core-runtime';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {BaseInfoModal} from '@lmco/utils-modals/views';
import {useEffect, useMemo} from 'react';
import type {ANNOUNCE_MODAL} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {createSelectedState} from '../state';

export {t} from '../texts';

type Selected = ReturnType<typeof createSelectedState>;
type Props = BoundScreenProps<Selected, Msg, ScreenParams<typeof ANNOUNCE_MODAL>>;

const AnnounceModal = ({state: {data, isLoading}, dispatch, route, instanceID}: Props) => {
  const endWithRoute = useDisposeWithRoute();
  useEffect(() => endWithRoute(() => getSupervisor().dispose(instanceID)), [endWithRoute, instanceID]);
  useEffect(() => dispatch(msgs.modalViewed()), [dispatch]);
  const shown = useMemo(() => data && {...data, image: {uri: data.image}}, [data]);
  return (
    <BaseInfoModal
      testID={route.params.screenTestID}
      isLoading={isLoading}
      data={shown}
      onButtonPress={() => dispatch(msgs.navigateToAddCardModal())}
      onCloseModalPress={() => dispatch(msgs.closeModal())}
      onHintLinkPress={link => dispatch(msgs.hintClicked({link}))}
    />
  );
};

export const ConnectedView = connectToRoute(moduleDefinition, AnnounceModal, createSelectedState);
