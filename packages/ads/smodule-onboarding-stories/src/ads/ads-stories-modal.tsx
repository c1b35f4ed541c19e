import {AdsModule} from '@lmco/fmodule-ads/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {moduleDefinition} from './module';
import type {AdsMsg, AdsState} from './state';
import {msgs} from './state';

const AdsStoriesModalComponent = ({
  state,
  dispatch,
  route,
}: BoundScreenProps<AdsState, AdsMsg, {readonly screenTestID?: string}>) => {
  useEffect(() => dispatch(msgs.screenViewed()), [dispatch]);
  return state.type === 'READY' ? (
    <AdsModule instanceID={state.data.instanceID} animated={false} testID={route.params.screenTestID} />
  ) : null;
};

export const AdsStoriesModalConnect = connectToRoute(moduleDefinition, AdsStoriesModalComponent);
