import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {RESTAURANT_SELECT_CATEGORY_MODAL} from '../../ids';
import type {Msg} from '../../menu/messages';
import {goBackMsg, makeProductsTaxonPressedMsg} from '../../menu/messages';
import {moduleDefinition} from '../../menu/module';
import type {RestaurantCategorySelectState} from '../../menu/selectors';
import {selectorRestaurantCategorySelectModal} from '../../menu/selectors';
import {t} from '../texts';
import {RestaurantSingleCategorySelect} from './category-select';
import {RestaurantModal} from './restaurant-modal';

export {t} from '../texts';

type Props = BoundScreenProps<
  RestaurantCategorySelectState,
  Msg,
  ScreenParams<typeof RESTAURANT_SELECT_CATEGORY_MODAL>
>;

/** All sections of the menu. The screen scrolls to the chosen one. */
const CategorySelect = ({state: {taxons, activeTaxonId}, dispatch}: Props) => (
  <RestaurantModal
    title={t('category')}
    onClose={() => dispatch(goBackMsg())}
    testID="RestaurantCategorySelectModal"
  >
    <RestaurantSingleCategorySelect
      categories={taxons}
      selectedId={activeTaxonId}
      onSelect={index => dispatch(makeProductsTaxonPressedMsg({index}))}
    />
  </RestaurantModal>
);

/** Uses the instance of the restaurant, and doesn't end it. */
export const RestaurantCategorySelectModal = connectToRoute(
  moduleDefinition,
  CategorySelect,
  selectorRestaurantCategorySelectModal,
);
