import {RestaurantsShelves} from '@lmco/fmodule-restaurants/views';
import type {Msg} from '../messages';
import {showAllRestaurantsMsg} from '../messages';
import type {ShelfOf} from '../state';
import {t} from '../texts';

type Props = {
  readonly data: ShelfOf<'RESTAURANTS'>['data'];
  readonly dispatch: (message: Msg) => void;
};

export const RestaurantsShelf = ({data, dispatch}: Props) => {
  const {instanceId, selectionId, title = t('restaurantsShelfTitle')} = data;
  return instanceId ? (
    <RestaurantsShelves
      instanceID={instanceId}
      title={title}
      shelfCode="readyFood"
      onShowAll={() => dispatch(showAllRestaurantsMsg({selectionId, title}))}
    />
  ) : null;
};
