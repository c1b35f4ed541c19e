import {motion} from '../motion/motion';
import {Circle, Svg} from '../svg/svg';
import {getLoaderProps} from './get-loader-props';

export interface SpinnerProps {
  side: number;
  color: string;
  testID?: string;
}

/** The ring that all loaders use. */
export const Spinner = ({side, color, testID}: SpinnerProps) => {
  const width = 1 + side / 16;
  const radius = (side - width) / 2;
  const length = 2 * Math.PI * radius;
  const ring = {cx: side / 2, cy: side / 2, r: radius, fill: 'none', stroke: color, strokeWidth: width};
  return (
    <motion.TurningView {...getLoaderProps()} testID={testID} style={{width: side, height: side}}>
      <Svg width={side} height={side}>
        <Circle {...ring} strokeOpacity={0.16} />
        <Circle {...ring} strokeLinecap="round" strokeDasharray={`${length * 0.3} ${length}`} />
      </Svg>
    </motion.TurningView>
  );
};
