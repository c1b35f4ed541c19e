import {Path, Svg, SvgCircle} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {CrownType} from '../server';

/** The colours of the metal, its shade and the stones. */
const CROWN_COLORS: Readonly<Record<CrownType, readonly [metal: string, shade: string, stones: string]>> = {
  GOLD: ['#FFC93C', '#F2A405', '#E5162D'],
  SILVER: ['#D5DEE6', '#A5B3BF', '#2F6FE8'],
  DEFAULT: ['#EDB08A', '#CE8455', '#16803A'],
  NONE: ['#DCE3E9', '#B4C0C9', '#F2F5F7'],
};

const isCrownType = (type: string): type is CrownType => Object.hasOwn(CROWN_COLORS, type);

/** A crown in the metal of the month. Without a crown, its grey shape. */
export const Crown = memo(({type, size}: {readonly type: string; readonly size: number}) => {
  const [metal, shade, stones] = CROWN_COLORS[isCrownType(type) ? type : 'NONE'];
  return (
    <Svg width={size} height={size} viewBox="0 0 48 48">
      <Path
        fill={metal}
        d="M7.4 16.6c-.3-1.6 1.5-2.7 2.8-1.7l7.4 5.7 4.8-9.6c.7-1.3 2.5-1.3 3.2 0l4.8 9.6 7.4-5.7c1.3-1 3.1.1 2.8 1.7L37.5 34h-27z"
      />
      <Path fill={shade} d="M10.5 34h27l-.6 3.5a2.5 2.5 0 0 1-2.5 2H13.6a2.5 2.5 0 0 1-2.5-2z" />
      <Path
        fill={shade}
        fillOpacity={0.35}
        d="M24 10c.7 0 1.3.3 1.6 1l4.8 9.6 7.4-5.7c1.3-1 3.1.1 2.8 1.7L37.5 34H24z"
      />
      <SvgCircle cx={24} cy={9} r={3} fill={shade} />
      <SvgCircle cx={7.5} cy={13.5} r={2.5} fill={shade} />
      <SvgCircle cx={40.5} cy={13.5} r={2.5} fill={shade} />
      <SvgCircle cx={24} cy={27.5} r={2.8} fill={stones} />
      <SvgCircle cx={16} cy={28.5} r={1.8} fill={stones} />
      <SvgCircle cx={32} cy={28.5} r={1.8} fill={stones} />
    </Svg>
  );
});
