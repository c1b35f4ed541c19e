import {memo} from 'react';
import {Path, Rect, Svg} from '../svg/svg';

const STEP_COLOR = '#BEC9D1';

export interface StepSvgProps {
  type?: 'fulfilled' | (string & {});
}

/** The symbol of a step in a vertical list: a line that ends in a diamond. */
export const StepSvg = memo<StepSvgProps>(({type}) => (
  <Svg width={14} height={40} viewBox="0 0 14 40" fill="none" aria-hidden>
    <Path d="M6.657 0V24.686" stroke={STEP_COLOR} />
    <Rect
      x={6.657}
      y={25.393}
      width={7}
      height={7}
      rx={1.5}
      transform="rotate(45 6.657 25.393)"
      stroke={STEP_COLOR}
      fill={type === 'fulfilled' ? STEP_COLOR : 'none'}
    />
  </Svg>
));
