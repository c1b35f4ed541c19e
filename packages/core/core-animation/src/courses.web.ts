import type * as Library from 'react-native-reanimated';

type Ended = Parameters<typeof Library.withTiming>[2];

/** An animation of a number to a target. It starts when it is assigned to a shared value. */
export class Course {
  constructor(
    readonly target: number,
    /** Returns the value after this time in milliseconds, or `undefined` when the animation has finished. */
    readonly getPlace: (from: number, elapsed: number) => number | undefined,
    readonly onEnd: Ended,
  ) {}
}

type Ease = (progress: number) => number;

const quad: Ease = progress => progress ** 2;
const cubic: Ease = progress => progress ** 3;

export const Easing = {
  linear: (progress: number) => progress,
  quad,
  cubic,
  in: (ease: Ease) => ease,
  out:
    (ease: Ease): Ease =>
    progress =>
      1 - ease(1 - progress),
  inOut:
    (ease: Ease): Ease =>
    progress =>
      progress < 0.5 ? ease(progress * 2) / 2 : 1 - ease((1 - progress) * 2) / 2,
};

interface TimingConfig {
  duration?: number;
  easing?: Ease;
}

// Typed as `number`, so that an animation can be assigned to a shared value.
export const withTiming = (
  target: number,
  {duration = 300, easing = Easing.inOut(quad)}: TimingConfig = {},
  onEnd?: Ended,
) =>
  new Course(
    target,
    (from, elapsed) => (elapsed < duration ? from + (target - from) * easing(elapsed / duration) : undefined),
    onEnd,
  ) as unknown as number;

interface SpringConfig {
  damping?: number;
  stiffness?: number;
  mass?: number;
}

/** A spring stops when less than this fraction of the distance is left. */
const REST = 0.001;

export const withSpring = (
  target: number,
  {damping = 120, stiffness = 900, mass = 4}: SpringConfig = {},
  onEnd?: Ended,
) => {
  const pace = Math.sqrt(stiffness / mass);
  const ratio = damping / (2 * Math.sqrt(stiffness * mass));
  const getPlace = (from: number, elapsed: number) => {
    const time = (pace * elapsed) / 1000;
    const swing = Math.sqrt(Math.max(0, 1 - ratio ** 2));
    // A weakly damped spring swings around its target. A strongly damped one approaches it without swinging.
    const left =
      swing > 0
        ? Math.exp(-ratio * time) * (Math.cos(swing * time) + (ratio / swing) * Math.sin(swing * time))
        : Math.exp(-time) * (1 + time);
    const isOver = Math.exp(-Math.min(ratio, 1) * time) * (1 + time) < REST;
    return isOver ? undefined : target + (from - target) * left;
  };
  return new Course(target, getPlace, onEnd) as unknown as number;
};

/**
 * Maps a value from the `input` range to the `output` range. Values outside are extrapolated, or limited with
 * `clamp`.
 */
export const interpolate = (
  value: number,
  input: readonly number[],
  output: readonly number[],
  past: 'extend' | 'clamp' = 'extend',
) => {
  const last = input.length - 1;
  const place = past === 'clamp' ? Math.min(Math.max(value, input[0]!), input[last]!) : value;
  const next = input.findIndex((edge, index) => index > 0 && place <= edge);
  const end = next < 0 ? last : next;
  const [from, to] = [input[end - 1]!, input[end]!];
  const [low, high] = [output[end - 1]!, output[end]!];
  return from === to ? high : low + ((high - low) * (place - from)) / (to - from);
};
