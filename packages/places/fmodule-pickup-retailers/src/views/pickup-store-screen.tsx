import {Header} from '@lmco/dsgn-sstm/views';
import {CartPortal} from '@lmco/smodule-cart-bottom-sheet/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';
import {PickupList} from './pickup-list';

export {t} from '../texts';

type Props = BoundScreenProps<State, Msg>;

const PickupScreen = ({state, dispatch, navigation, route}: Props) => (
  <>
    <CartPortal />
    <PickupList
      state={state}
      dispatch={dispatch}
      screenTestID={route.name}
      header={
        <Header
          title={t('pickUpFilter')}
          useTopInset
          onBack={() => navigation.goBack()}
          prefixTestID={route.name}
        />
      }
    />
  </>
);

const PickupStoreScreen = (props: Props) => <PickupScreen {...props} />;
PickupStoreScreen.displayName = 'PickupStoreScreen';

export const PickupStoreScreenConnected = connectToRoute(moduleDefinition, PickupStoreScreen);
export const PickupFilteredStoresScreenConnected = connectToRoute(moduleDefinition, PickupScreen);
