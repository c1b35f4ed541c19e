import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import {FOOD_AT_THE_STADIUM_HEIGHT} from '../measures';
import type {BannerPlace, Msg} from '../messages';
import {makeBannerPressMsg} from '../messages';
import type {selectorFoodAtTheStadiumBannerWrapper} from '../state';
import {FoodAtTheStadiumBanner} from './banner';

export const FoodAtTheStadiumBannerSkeleton = ({style}: {readonly style?: StyleProp<ViewStyle>}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={[styles.skeleton, style]}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={FOOD_AT_THE_STADIUM_HEIGHT} radius={theme.roundings.x10} />
      </Skeleton>
    </View>
  );
};

export type WrapperProps = {
  readonly place: BannerPlace;
  readonly state: ReturnType<typeof selectorFoodAtTheStadiumBannerWrapper>;
  readonly dispatch: (message: Msg) => void;
  readonly isLoading?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
};

/**
 * In the list of restaurants, the list itself decides whether the banner is shown. Elsewhere, the module
 * does.
 */
export const FoodAtTheStadiumBannerWrapper = (props: WrapperProps) => {
  const {place, state, dispatch, isLoading = false, style, testID} = props;
  if (!state.isShowBanner && place !== 'restaurants') return null;
  if (isLoading) return <FoodAtTheStadiumBannerSkeleton style={style} />;
  return (
    <FoodAtTheStadiumBanner
      place={place}
      style={style}
      onPress={() => dispatch(makeBannerPressMsg({place}))}
      testID={testID}
    />
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({skeleton: {paddingHorizontal: paddings.x8}}));
