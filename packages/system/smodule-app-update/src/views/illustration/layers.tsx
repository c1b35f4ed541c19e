import {SvgCircle as Circle, G, Path, Rect, Svg} from '@lmco/dsgn-sstm/views';

const SIZE = 262;

const colors = {
  paper: '#E7EDF1',
  grey: '#B4C0C9',
  darkGrey: '#8C99A3',
  black: '#24282B',
  white: '#FFFFFF',
  green: '#4BE340',
  darkGreen: '#2FB527',
  orange: '#FFB020',
  skin: '#FFD3A3',
  shade: '#F2BE8C',
} as const;

const line = {strokeLinecap: 'round', strokeLinejoin: 'round'} as const;

export const Background = () => (
  <Svg fill="none" height={SIZE} viewBox="0 0 262 262" width={SIZE}>
    <Circle cx={131} cy={139} fill={colors.paper} r={104} />
    <Circle cx={20} cy={92} fill={colors.grey} r={5} />
    <Circle cx={238} cy={88} fill={colors.orange} r={7} />
    <Circle cx={30} cy={222} fill={colors.orange} r={6} />
    <Circle cx={246} cy={150} fill={colors.grey} r={4} />
  </Svg>
);

export const Arrows = () => (
  <Svg fill="none" height={70} viewBox="0 0 152 70" width={152}>
    <Path {...line} d="M18 30V6M7 17 18 6l11 11" stroke={colors.grey} strokeWidth={8} />
    <Path {...line} d="M128 64V18M110 36l18-18 18 18" stroke={colors.darkGreen} strokeWidth={10} />
  </Svg>
);

export const Girl = () => (
  <Svg fill="none" height={SIZE} viewBox="0 0 262 262" width={SIZE}>
    <Path
      d="M94 118c0-30 14-46 37-46s37 16 37 46v30c0 14-6 22-14 26h-46c-8-4-14-12-14-26Z"
      fill={colors.black}
    />
    <Path d="M66 220c6-32 26-50 65-50s59 18 65 50a104 104 0 0 1-130 0Z" fill={colors.green} />
    <Path d="M119 150h24v20a12 12 0 0 1-24 0Z" fill={colors.shade} />
    <Path d="M106 116c0-18 10-28 25-28s25 10 25 28-10 42-25 42-25-24-25-42Z" fill={colors.skin} />
    <Path d="M104 122c-2-28 10-40 27-40s29 12 27 40c-4-10-10-18-18-22-8 8-22 12-36 22Z" fill={colors.black} />
    <Circle cx={121} cy={125} fill={colors.black} r={2.6} />
    <Circle cx={142} cy={125} fill={colors.black} r={2.6} />
    <Path {...line} d="M124 139c4 4 10 4 14 0" stroke={colors.black} strokeWidth={3} />
    <Path {...line} d="M178 208c8-10 14-24 16-40" stroke={colors.darkGreen} strokeWidth={24} />
    <G transform="rotate(8 197 134)">
      <Rect fill={colors.black} height={60} rx={8} width={34} x={180} y={104} />
      <Rect fill={colors.white} height={50} rx={4} width={26} x={184} y={109} />
    </G>
    <Path {...line} d="M197 146v-20M189 133l9-8 7 10" stroke={colors.green} strokeWidth={5} />
    <Path d="M184 158c0-6 6-9 11-7l12 4c5 2 4 10-1 10h-3c0 6-5 10-11 9-6 0-9-6-8-16Z" fill={colors.skin} />
  </Svg>
);

export const Orange = () => (
  <G transform="translate(8 6)">
    <Circle cx={196} cy={190} fill={colors.orange} r={25} />
    <Path d="M196 165c2-12 12-18 24-16 0 12-10 18-24 16Z" fill={colors.green} />
    <Path d="M195 166c-4-10-14-14-23-10 2 10 12 14 23 10Z" fill="#8CF285" />
    <Path {...line} d="M180 180a20 20 0 0 1 9-8" stroke="#FFD98A" strokeWidth={4} />
  </G>
);

export const Pepper = () => (
  <G transform="translate(-8 4)">
    <Path
      d="M22 92c14 2 22-4 30-18 6-10 18-14 26-6 6 8 0 18-10 26-14 10-30 12-46-2Z"
      fill={colors.darkGreen}
    />
    <Path {...line} d="M74 66c2-8 8-12 14-12" stroke={colors.black} strokeWidth={5} />
    <Path {...line} d="M44 88c8-2 12-8 16-14" stroke="#8CF285" strokeWidth={4} />
  </G>
);

export const Goods = () => (
  <Svg fill="none" height={223} viewBox="0 0 246 223" width={246}>
    <Orange />
    <Pepper />
  </Svg>
);

export const Milk = () => (
  <Svg fill="none" height={SIZE} viewBox="0 0 262 262" width={SIZE}>
    <G transform="translate(8 -6)">
      <Path
        {...line}
        d="M36 166l9-15h26l9 15v46a6 6 0 0 1-6 6H42a6 6 0 0 1-6-6Z"
        fill={colors.white}
        stroke={colors.grey}
        strokeWidth={4}
      />
      <Rect fill={colors.darkGrey} height={13} rx={4} width={28} x={44} y={138} />
      <Path d="M36 178h44v24H36Z" fill={colors.black} />
      <Path d="M58 181c5 6 7 8 7 11a7 7 0 0 1-14 0c0-3 2-5 7-11Z" fill={colors.white} />
    </G>
  </Svg>
);
