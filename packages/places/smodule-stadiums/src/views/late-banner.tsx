import {lateComponent} from '@lmco/core-runtime/views';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {stadiums} from '../ids';
import {FOOD_AT_THE_STADIUM_HEIGHT} from '../measures';
import type {FoodAtTheStadiumBannerWrapper} from './banner-wrapper';
import {useHasStadiumBanner} from './use-stadiums';

const Wrapper = lateComponent(
  async () => (await import('./banner-wrapper')).FoodAtTheStadiumBannerWrapper,
  ({style}) => <View style={[place, style]} />,
);

type Props = Omit<ComponentProps<typeof FoodAtTheStadiumBannerWrapper>, 'state' | 'dispatch'>;

/** Loads the code of the banner only when it is first shown, because few customers are at a match. */
export const FoodAtTheStadiumBanner = ({testID = 'FoodAtTheStadiumBannerWrapper', ...props}: Props) => {
  const isShowBanner = useHasStadiumBanner();
  return isShowBanner || props.place === 'restaurants' ? (
    <Wrapper {...props} state={{isShowBanner}} dispatch={stadiums.dispatch} testID={testID} />
  ) : null;
};

const place = {height: FOOD_AT_THE_STADIUM_HEIGHT};
