import {keepTrying} from '@lmco/core-utils';
import type {ComponentProps} from 'react';
import {lazy, Suspense} from 'react';
import {View} from 'react-native';
import {stadiums} from '../ids';
import {FOOD_AT_THE_STADIUM_HEIGHT} from '../measures';
import type {FoodAtTheStadiumBannerWrapper} from './banner-wrapper';
import {useHasStadiumBanner} from './use-stadiums';

const Wrapper = lazy(() =>
  keepTrying(async () => ({default: (await import('./banner-wrapper')).FoodAtTheStadiumBannerWrapper})),
);

type Props = Omit<ComponentProps<typeof FoodAtTheStadiumBannerWrapper>, 'state' | 'dispatch'>;

/** The banner's code comes with the first one that shows: hardly anybody is at a match. */
export const FoodAtTheStadiumBanner = ({testID = 'FoodAtTheStadiumBannerWrapper', ...props}: Props) => {
  const isShowBanner = useHasStadiumBanner();
  return isShowBanner || props.place === 'restaurants' ? (
    <Suspense fallback={<View style={[place, props.style]} />}>
      <Wrapper {...props} state={{isShowBanner}} dispatch={stadiums.dispatch} testID={testID} />
    </Suspense>
  ) : null;
};

const place = {height: FOOD_AT_THE_STADIUM_HEIGHT};
