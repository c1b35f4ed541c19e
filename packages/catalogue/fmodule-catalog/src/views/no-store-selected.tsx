import {translate} from '@lmco/core-translation';
import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmptyComponent} from '@lmco/dsgn-sstm/views';
import type {Msg} from '../catalog/messages';
import {msgs} from '../catalog/messages';

export const NoStoreSelected = ({dispatch}: {readonly dispatch: (message: Msg) => void}) => (
  <ListEmptyComponent
    testID="emptyFavoritesData"
    emptyImage={EIllustrations.IllustrationMCartGoods}
    title={translate('catalog.zeroScreen.title')}
    description={translate('catalog.zeroScreen.pleaseSelectStore')}
    buttonText={translate('buttons.chooseStore')}
    onPress={() => dispatch(msgs.navigateToStoreScreen())}
    hasTabs
  />
);
