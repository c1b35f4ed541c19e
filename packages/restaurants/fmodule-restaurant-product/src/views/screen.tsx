import {useSpawnedModule} from '@lmco/core-runtime/views';
import * as z from '@lmco/core-schema';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useInstanceOfRoute} from '@lmco/smodule-navigation/views';
import {useStoredDraft} from '@lmco/utils-views/views';
import type {DishParams} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {getSelectedItemKeys} from '../state';
import {RestaurantProductDetails} from './details';

export {t} from '../texts';

const StoredChoiceSchema = z.object({productId: z.number(), choice: z.array(z.string())});

const Dish = ({screenTestID = 'RestaurantProductDetailsScreen', ...flags}: DishParams) => {
  const id = useInstanceOfRoute(moduleDefinition, flags);
  const [state, dispatch] = useSpawnedModule<State, Msg>(id);
  const {productId} = flags;
  useStoredDraft({
    key: 'restaurant-product/choice',
    shape: StoredChoiceSchema,
    value: {productId, choice: getSelectedItemKeys(state.options)},
    restore: kept => {
      if (kept.productId === productId) dispatch(msgs.storedChoiceRead(kept.choice));
    },
  });
  return (
    <RestaurantProductDetails
      state={state}
      dispatch={dispatch}
      place={flags.analyticsParams}
      testID={screenTestID}
    />
  );
};

/** If the screen is reused for another dish, it starts again. */
export const RestaurantProductDetailsScreen = ({route: {params}}: ScreenProps<DishParams>) => (
  <Dish key={params.productId} {...params} />
);
