import {useReducedMotion} from '@lmco/core-animation/views';
import {useLayoutEffect, useRef} from 'react';
import {SURGE_PROMPT_ANIMATION_DURATION, type SurgePromptLayoutProps} from './surge-prompt-layout.types';

const SLIDE_DISTANCE = 25;

const getSurgePromptLayoutAnimationByDirection = (direction: SurgePromptLayoutProps['direction']) => {
  const shift = direction === 'up' ? -SLIDE_DISTANCE : SLIDE_DISTANCE;
  const away = (points: number) => ({opacity: 0, transform: `translateY(${points}px)`});
  return {entering: [away(-shift), {}], exiting: [{}, away(shift)]};
};

const play = (element: HTMLElement, frames: Keyframe[]) =>
  element.animate?.(frames, {duration: SURGE_PROMPT_ANIMATION_DURATION, easing: 'ease-in-out'});

/** React removes the element at once, so a copy of it fades out in its place. */
const animateCopyOut = (element: HTMLElement, frames: Keyframe[]) => {
  const {top, left, width} = element.getBoundingClientRect();
  // In a wide window the app is a frame in the middle, and fixed elements are positioned relative to that
  // frame.
  const frame = document.body.getBoundingClientRect();
  const copy = element.cloneNode(true) as HTMLElement;
  copy.inert = true;
  copy.style.cssText = `position: fixed; top: ${top - frame.top}px; left: ${left - frame.left}px; width: ${width}px; pointer-events: none`;
  document.body.append(copy);
  const animation = play(copy, frames);
  if (animation) animation.onfinish = () => copy.remove();
  else copy.remove();
};

export const AnimatedSurgePromptLayout = ({direction, children}: SurgePromptLayoutProps) => {
  const ref = useRef<HTMLDivElement>(null);
  const isMotionReduced = useReducedMotion();
  const latest = useRef(direction);
  latest.current = direction;
  useLayoutEffect(() => {
    const element = ref.current;
    if (!element || isMotionReduced) return undefined;
    play(element, getSurgePromptLayoutAnimationByDirection(latest.current).entering);
    return () => animateCopyOut(element, getSurgePromptLayoutAnimationByDirection(latest.current).exiting);
  }, [isMotionReduced]);
  return <div ref={ref}>{children}</div>;
};
