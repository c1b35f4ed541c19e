import {ImageWithFallback} from '@lmco/dsgn-sstm/views';
import {LinearGradient} from 'expo-linear-gradient';
import {useMemo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import gift from '../../assets/1gift_icon.png';
import type {BannerState} from '../selector';

type Props = Omit<NonNullable<BannerState['data']>, 'title'> & {
  readonly gradientStyle?: StyleProp<ViewStyle>;
  readonly iconSize: number;
};

// The gradient has an angle of 105 degrees, like the brand's.
const GRADIENT_START = {x: 0.017, y: 0.371};
const GRADIENT_END = {x: 0.983, y: 0.629};
const GRADIENT_STOPS = [0.125, 1] as const;

export const GradientPromoIcon = (props: Props) => {
  const {gradientStyle, iconSize, iconUrl} = props;
  const {
    iconBackgroundGradientStartColor: start = '#ea5dc3',
    iconBackgroundGradientEndColor: end = '#ff0000',
  } = props;
  const source = useMemo(() => (iconUrl ? {uri: iconUrl} : gift), [iconUrl]);
  return (
    <LinearGradient
      colors={[start, end]}
      locations={GRADIENT_STOPS}
      start={GRADIENT_START}
      end={GRADIENT_END}
      style={gradientStyle}
    >
      <ImageWithFallback source={source} errorSource={gift} style={{width: iconSize, height: iconSize}} />
    </LinearGradient>
  );
};
