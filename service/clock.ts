/** The simulated time. All code of the local service reads this clock, and never the machine's own. */
export interface Clock {
  now(): number;
  /** Moves the simulated time by so many milliseconds. */
  move(by: number): void;
  /**
   * Runs the clock faster until this time, because a customer waits for it. Then it runs at the speed of the
   * device again.
   */
  speedUpUntil(time: number): void;
  /** How far the simulated time is ahead of the customer's device, which counts seconds by its own clock. */
  aheadOfDevice(): number;
}

/** How much faster: an order that really takes forty minutes arrives in a little over three. */
export const FAST_CLOCK_FACTOR = 12;

export const createClock = (deviceNow: () => number = Date.now, fastFactor = FAST_CLOCK_FACTOR): Clock => {
  let reference = {device: deviceNow(), world: deviceNow()};
  let fastUntil = Number.NEGATIVE_INFINITY;

  const now = () => {
    const passed = deviceNow() - reference.device;
    const aheadOfDevice = Math.max(fastUntil - reference.world, 0);
    return (
      reference.world +
      Math.round(Math.min(passed * fastFactor, passed + aheadOfDevice - aheadOfDevice / fastFactor))
    );
  };
  const start = (world: number) => {
    reference = {device: deviceNow(), world};
  };

  return {
    now,
    move: by => start(now() + by),
    speedUpUntil(time) {
      start(now());
      fastUntil = Math.max(fastUntil, time);
    },
    aheadOfDevice: () => now() - deviceNow(),
  };
};
