import {EPaddings} from '@lmco/dsgn-sstm';
import {View} from 'react-native';
import {RestaurantFetchingMoreListSkeleton} from './skeletons';

/** Room below the last restaurant, which the button of the cart doesn't cover then. */
const ROOM = 42;

export const RestaurantsListFooterComponent = ({isLoading}: {readonly isLoading: boolean}) =>
  isLoading ? (
    <>
      <RestaurantFetchingMoreListSkeleton />
      <View style={{height: EPaddings.x12}} />
    </>
  ) : (
    <View style={{height: ROOM + EPaddings.x12}} />
  );
