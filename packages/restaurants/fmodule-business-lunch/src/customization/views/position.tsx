import {PageBlock} from '@lmco/dsgn-sstm/views';
import {memo, useCallback} from 'react';
import {makeComboItem} from '../../shared/items';
import type {Dish} from '../../shared/records';
import {selectItemOptionsPrice} from '../../shared/selectors';
import {Heading} from '../../shared/views/heading';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {Position as PositionOfCombo} from '../state';
import {t} from '../texts';
import {DishCarousel} from './dish-carousel';

type Props = {
  readonly index: number;
  readonly position: PositionOfCombo;
  /** Of its dish type; empty when the restaurant doesn't know that any more. */
  readonly name: string;
  readonly dishes: readonly Dish[];
  readonly dispatch: (message: Msg) => void;
};

/** One dish of the combo, among all that could stand in its place. */
export const Position = memo(({index, position, name, dishes, dispatch}: Props) => {
  const {item} = position;
  const id = item?.id ?? String(index);
  const choose = useCallback(
    (dish: Dish) => dispatch(msgs.changeDish({index, item: makeComboItem(id, dish)})),
    [dispatch, index, id],
  );
  // Pressed once more, a dish that is in the combo asks how it shall be.
  const ask = useCallback(
    () => item && dispatch(msgs.changeDish({index, item: {...item, selectedOptions: undefined}})),
    [dispatch, index, item],
  );
  const view = useCallback((dish: Dish) => dispatch(msgs.dishViewed(dish)), [dispatch]);
  return (
    <PageBlock>
      <Heading
        title={name}
        moreLabel={t('accessibility.menu', {dishName: name})}
        onMorePress={() => dispatch(msgs.openMenu(index))}
      />
      <DishCarousel
        // Another type begins anew.
        key={position.dishType}
        title={name}
        dishes={dishes}
        chosenSku={item?.dish.sku}
        surcharge={item ? selectItemOptionsPrice(item) : 0}
        onChoose={choose}
        onChosenPress={ask}
        onView={view}
      />
    </PageBlock>
  );
});
