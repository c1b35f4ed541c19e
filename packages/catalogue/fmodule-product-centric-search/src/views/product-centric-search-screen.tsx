import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {PRODUCT_CENTRIC_SEARCH_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {ViewState} from '../state';
import {selector} from '../state';
import {ProductCentricSearchView} from './product-centric-search-view';

export {t} from '../texts';

type Props = BoundScreenProps<ViewState, Msg, ScreenParams<typeof PRODUCT_CENTRIC_SEARCH_SCREEN>>;

const RoutedView = ({state, dispatch, route}: Props) => (
  <ProductCentricSearchView state={state} dispatch={dispatch} screenTestID={route.params?.screenTestID} />
);

export const ProductCentricSearchScreen = connectToRoute(moduleDefinition, RoutedView as never, selector);
