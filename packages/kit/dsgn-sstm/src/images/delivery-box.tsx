import {memo} from 'react';
import {Path, Svg} from '../svg/svg';

export interface DeliveryBoxSmallSvgProps {
  size?: number;
}

/** A parcel with a strip of tape. */
export const DeliveryBoxSmallSvg = memo<DeliveryBoxSmallSvgProps>(({size = 40}) => (
  <Svg width={size} height={size} viewBox="0 0 40 40" aria-hidden>
    <Path d="M20 4 35 11.5 20 19 5 11.5Z" fill="#F3CE9B" />
    <Path d="M5 11.5 20 19V36L5 28.5Z" fill="#E2AE6C" />
    <Path d="M35 11.5 20 19V36L35 28.5Z" fill="#CF9650" />
    <Path d="M12.5 7.75 27.5 15.25V21L23.75 22.9V17.1L8.75 9.6Z" fill="#4BE340" />
  </Svg>
));
