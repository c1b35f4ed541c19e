/** The simulated time. All code of the local service reads this clock, and never the machine's own. */
export interface Clock {
  now(): number;
  /** Moves the simulated time by so many milliseconds. */
  move(by: number): void;
  /**
   * Runs the clock faster until this time, because a customer waits for it. Then it runs at the speed of the
   * device again.
   */
  hurryUntil(time: number): void;
  /** How far the simulated time is ahead of the customer's device, which counts seconds by its own clock. */
  ahead(): number;
}

/** How much faster: an order that really takes forty minutes arrives in a little over three. */
export const HURRY = 12;

export const createClock = (deviceNow: () => number = Date.now, hurry = HURRY): Clock => {
  let since = {device: deviceNow(), world: deviceNow()};
  let hurryEnd = Number.NEGATIVE_INFINITY;

  const now = () => {
    const passed = deviceNow() - since.device;
    const ahead = Math.max(hurryEnd - since.world, 0);
    return since.world + Math.round(Math.min(passed * hurry, passed + ahead - ahead / hurry));
  };
  const start = (world: number) => {
    since = {device: deviceNow(), world};
  };

  return {
    now,
    move: by => start(now() + by),
    hurryUntil(time) {
      start(now());
      hurryEnd = Math.max(hurryEnd, time);
    },
    ahead: () => now() - deviceNow(),
  };
};
