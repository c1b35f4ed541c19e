import {NumberAnimation, type OnAnimationEnd} from './number-animation.web';

type EasingFunction = (progress: number) => number;

const quad: EasingFunction = progress => progress ** 2;
const cubic: EasingFunction = progress => progress ** 3;

export const Easing = {
  linear: (progress: number) => progress,
  quad,
  cubic,
  in: (ease: EasingFunction) => ease,
  out:
    (ease: EasingFunction): EasingFunction =>
    progress =>
      1 - ease(1 - progress),
  inOut:
    (ease: EasingFunction): EasingFunction =>
    progress =>
      progress < 0.5 ? ease(progress * 2) / 2 : 1 - ease((1 - progress) * 2) / 2,
};

interface TimingConfig {
  duration?: number;
  easing?: EasingFunction;
}

// Typed as `number`, so that an animation can be assigned to a shared value.
export const withTiming = (
  target: number,
  {duration = 300, easing = Easing.inOut(quad)}: TimingConfig = {},
  onEnd?: OnAnimationEnd,
) =>
  new NumberAnimation(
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
const SPRING_REST_FRACTION = 0.001;

export const withSpring = (
  target: number,
  {damping = 120, stiffness = 900, mass = 4}: SpringConfig = {},
  onEnd?: OnAnimationEnd,
) => {
  const springFrequency = Math.sqrt(stiffness / mass);
  const dampingRatio = damping / (2 * Math.sqrt(stiffness * mass));
  const getValueAt = (from: number, elapsed: number) => {
    const time = (springFrequency * elapsed) / 1000;
    const swing = Math.sqrt(Math.max(0, 1 - dampingRatio ** 2));
    // A weakly damped spring swings around its target. A strongly damped one approaches it without swinging.
    const left =
      swing > 0
        ? Math.exp(-dampingRatio * time) *
          (Math.cos(swing * time) + (dampingRatio / swing) * Math.sin(swing * time))
        : Math.exp(-time) * (1 + time);
    const isAtRest = Math.exp(-Math.min(dampingRatio, 1) * time) * (1 + time) < SPRING_REST_FRACTION;
    return isAtRest ? undefined : target + (from - target) * left;
  };
  return new NumberAnimation(target, getValueAt, onEnd) as unknown as number;
};
